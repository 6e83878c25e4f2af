using Engine;
using Lumora.App;

namespace Game.Hub;

/// <summary>New cards say hello: their pictures hop, one after the other along the shelf.</summary>
public sealed class CardHello : Component
{
    public const string TemplatePath = "card_hello";

    public override void OnFirstFrame()
    {
        if (GetInParents<WeddingCardItem>() is { tick.ActiveSelf: false } card) Squash.Play(card.picture, card.ItemTag.index);
        SceneObject.Destroy(Object);
    }

    public static SceneObject MakeTemplate()
    {
        var root = new SceneObject(TemplatePath);
        root.Add<CardHello>();
        return root;
    }
}
