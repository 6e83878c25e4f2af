using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>Both hands meet above the cake, and the better one shows why it wins: rock crushes, paper wraps up, scissors cut.</summary>
public sealed class HandFight : Component
{
    private const double MeetSeconds = 0.3, AimSeconds = 0.2, StrikeSeconds = 0.1, FallSeconds = 0.45, SeeSeconds = 0.2, ProudSeconds = 0.75, BareSeconds = 0.1;
    private const float Large = 1.35f, Proud = 1.6f;

    /// <summary>Of the bride's hand when both meet above the heads; the groom's lies opposite.</summary>
    private static readonly Vector3 MeetPlace = new(92, 252, 0);

    /// <summary>How far a hand swings back.</summary>
    private static readonly Vector3 Swing = new(50, 15, 0);

    [Setting] public WGGPlayButton groom = null!, bride = null!;

    /// <summary>Everybody has seen which of them is better; it has yet to fly home.</summary>
    public Action? OnWin { get; set; }

    /// <summary>A routine that ends when everybody has seen who wins.</summary>
    public IEnumerator Play(WGGuessingResult result)
    {
        var (grooms, brides) = (groom.Transform.LocalPosition, bride.Transform.LocalPosition);
        foreach (var (hand, side) in new[] { (groom, -1), (bride, 1) })
        {
            // Round the faces, not across them.
            Tweens.MoveLocalX(hand.Object, MeetPlace.X * side, MeetSeconds).With(Ease.InQuad);
            Tweens.MoveLocalY(hand.Object, MeetPlace.Y, MeetSeconds).With(Ease.OutQuad);
            Tweens.Scale(hand.Object, new Vector3(Large), MeetSeconds).With(Ease.OutBack);
            // Without its bubble.
            foreach (var part in hand.Object.GetAllInChildren<Image>())
                if (part != hand.m_Icon) Tweens.Fade(part, 0, BareSeconds);
        }
        yield return new WaitSeconds(MeetSeconds);
        yield return result switch
        {
            WGGuessingResult.Left => Beat(groom, bride, -1, grooms),
            WGGuessingResult.Right => Beat(bride, groom, 1, brides),
            _ => Bump(),
        };
    }

    /// <param name="winner">Strikes.</param>
    /// <param name="loser">The other hand.</param>
    /// <param name="side">The winner's, -1 for the left one.</param>
    /// <param name="home">Where the winner's card was, and the hand shows itself again.</param>
    private IEnumerator Beat(WGGPlayButton winner, WGGPlayButton loser, int side, Vector3 home)
    {
        winner.Transform.SiblingIndex = winner.Object.Parent!.ChildCount - 1;
        Tweens.MoveLocal(winner.Object, winner.Transform.LocalPosition + Swing with { X = Swing.X * side }, AimSeconds).With(Ease.OutSine);
        yield return new WaitSeconds(AimSeconds);
        Tweens.MoveLocal(winner.Object, loser.Transform.LocalPosition, StrikeSeconds).With(Ease.InQuad);
        yield return new WaitSeconds(StrikeSeconds);
        LumoAudio.PlaySound(GameAudioId._6land_09);
        switch (winner.Hand)
        {
            case WGGuessingType.Rock:
                Tweens.Scale(loser.Object, new Vector3(Large * 1.5f, 0.3f, 1), StrikeSeconds);
                Tweens.MoveLocalY(loser.Object, loser.Transform.LocalPosition.Y - 60, StrikeSeconds);
                break;
            case WGGuessingType.Paper:
                Tweens.Scale(loser.Object, new Vector3(0.2f), FallSeconds).With(Ease.InBack);
                break;
            default:
                Tweens.RotateLocal(winner.m_Icon.Object, new Vector3(0, 0, 22), StrikeSeconds).PingPong(4);
                loser.FallApart(FallSeconds);
                break;
        }
        yield return new WaitSeconds(SeeSeconds);
        OnWin?.Invoke();
        yield return new WaitSeconds(FallSeconds - SeeSeconds);
        loser.Vanish(FallSeconds);
        Tweens.MoveLocalX(winner.Object, home.X, MeetSeconds).With(Ease.OutQuad);
        Tweens.MoveLocalY(winner.Object, home.Y, MeetSeconds).With(Ease.InQuad);
        Tweens.Scale(winner.Object, new Vector3(Proud), MeetSeconds).With(Ease.OutBack);
        yield return new WaitSeconds(ProudSeconds);
    }

    /// <summary>Confetti from behind the winner's banner, gone before it would fall on a face.</summary>
    public static void Celebrate(SceneObject banner)
    {
        var place = banner.Transform.LocalPosition;
        var confetti = Ui.Place(banner.Parent!, "Confetti", place.X, place.Y, 0, 0);
        confetti.Transform.SiblingIndex = 0;
        confetti.Add<ConfettiBurst>(static c => (c.speed, c.spread, c.width, c.seconds) = (520, 1, 220, 0.9f));
    }

    /// <summary>Equal hands greet each other.</summary>
    private IEnumerator Bump()
    {
        foreach (var hand in (WGGPlayButton[])[groom, bride])
            Tweens.MoveLocalX(hand.Object, hand.Transform.LocalPosition.X * 0.7f, AimSeconds).With(Ease.InQuad).PingPong(4);
        yield return new WaitSeconds(AimSeconds * 4 + ProudSeconds / 2);
    }
}
