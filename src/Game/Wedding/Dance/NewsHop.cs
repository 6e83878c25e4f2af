using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>What is new says hello: the pictures hop, one after the other along the list.</summary>
public sealed class NewsHop : Component
{
    public const string TemplatePath = "news_hop";

    public override void OnFirstFrame()
    {
        if (GetInParents<DancerButtonState>() is { picture: { } picture } news) Squash.Play(picture, news.Object.Parent!.Transform.SiblingIndex);
        SceneObject.Destroy(Object);
    }

    public static SceneObject MakeTemplate()
    {
        var root = new SceneObject(TemplatePath);
        root.Add<NewsHop>();
        return root;
    }
}
