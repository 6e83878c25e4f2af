using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>A game's photograph is looked at before there is a card: alone, large, out of the flash's white.</summary>
public sealed partial class CardEditManager
{
    private const double ComeSeconds = 0.35, LookSeconds = 1.3, GoSeconds = 0.45, FollowSeconds = 0.3;

    /// <summary>Of the screen's height and width, at most.</summary>
    private static readonly Vector2 Large = new(0.8f, 0.84f);

    /// <summary>White around the photograph.</summary>
    private const float PrintEdge = 14;

    /// <summary>Once the photographs lie in their list. Nothing can be touched until card and buttons have followed.</summary>
    public void PlayArrival()
    {
        if (m_DragButtonList is [{ EditTexture: { } photograph } place, ..]) StartRoutine(Arrive(photograph, place));
    }

    private IEnumerator Arrive(Texture photograph, CardEditDragButton place)
    {
        SceneObject[] others = [m_List.Object, m_CardPlace, m_GuideControl.Object];
        foreach (var other in others) other.GetOrAdd<CanvasGroup>().Alpha = 0;
        var stage = Ui.Group(Object, "Arrival");
        stage.Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.White.WithAlpha(0), true));
        var room = InterfaceSpace.Size * Large;
        var size = photograph.Size * Math.Min(room.X / photograph.Width, room.Y / photograph.Height);
        var print = Ui.Card(stage, "paper/photo", 0, 0, size.X, size.Y).Object;
        Parts.Fill(print, "Picture").Add<TextureImage>(i => (i.Source, i.CatchesTouches) = (photograph, false)).Rect.Fill(PrintEdge);
        var flash = Parts.Fill(print, "Flash").Add<Image>(static i => i.CatchesTouches = false);
        flash.Rect.Fill(PrintEdge);

        print.Transform.LocalScale = new Vector3(0.7f);
        Tweens.Scale(print, Vector3.One, ComeSeconds).With(Ease.OutBack);
        Tweens.Fade(flash, 0, 2 * ComeSeconds).With(Ease.InSine);
        yield return new WaitSeconds(ComeSeconds + LookSeconds);

        LumoAudio.PlaySound(GameAudioId.photos_woosh_103);
        Tweens.Move(print, place.Transform.Position, GoSeconds).With(Ease.InOutSine);
        Tweens.Scale(print, new Vector3(place.PrintSize.Y / size.Y), GoSeconds).With(Ease.InOutSine);
        yield return new WaitSeconds(GoSeconds);
        m_List.Object.Get<CanvasGroup>()!.Alpha = 1;
        foreach (var other in others.Skip(1)) Tweens.Fade(other.Get<CanvasGroup>()!, 1, FollowSeconds);
        SceneObject.Destroy(stage);
    }
}
