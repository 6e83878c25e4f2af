using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Makes its text the link that skips something, with a line below.</summary>
public sealed class TextUnderLine : Component
{
    private Text? originText;

    /// <summary>Below the text's object; becomes the line.</summary>
    [Setting] public Text underlineText = null!;

    public override void OnCreated() => originText = Get<Text>();

    public override void OnFirstFrame() => CreateLink();

    public void CreateLink()
    {
        if (originText is null) return;
        originText.Content = GameLocalization.Get("txt_skip");
        underlineText.Rect.Fill();
        underlineText.Transform.LocalPosition = new Vector3(0, -8, 0);
        underlineText.Content = "_";
        var count = (int)MathF.Round(originText.PreferredWidth / underlineText.PreferredWidth);
        underlineText.Content = new string('_', Math.Max(1, count));
    }
}
