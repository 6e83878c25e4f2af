using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>What becomes of the cake: they feed each other, or it is thrown.</summary>
public sealed partial class WGGRoleControl
{
    private const int SolidQueue = 2000, ClearQueue = 3000;

    private const double EffectDelay = 0.5, LickDelay = 1.5, RunSeconds = 1.7, GoSeconds = 0.45;

    /// <summary>Of <see cref="Eat"/>: when they take their pieces, when he bites, and when she does.</summary>
    private const double TakeSeconds = 1.7, HisBiteSeconds = 3, BiteSeconds = 3.7;

    /// <summary>Of a throw: when the piece leaves the cake.</summary>
    private const double SnatchSeconds = 0.33;

    /// <summary>Of the groom's throw: when the bride has cream on her finger, and when he has it on his nose.</summary>
    private const double ScoopSeconds = 3.3, DabSeconds = 3.75;

    /// <summary>Degrees from the cake's front to where each of them takes a slice: on their own side, and in sight.</summary>
    private const float SliceSide = 56;

    /// <summary>A routine that ends when everybody has had enough cake.</summary>
    public IEnumerator PlayResult(WGGuessingResult result)
    {
        ShowSigns(false);
        yield return result switch
        {
            WGGuessingResult.Right => PlayRightWin(),
            WGGuessingResult.Left => PlayLeftWin(),
            _ => PlayDraw(),
        };
        yield return new WaitSeconds(result switch { WGGuessingResult.Right => 1.3, WGGuessingResult.Left => 0.8, _ => 0.2 });
    }

    /// <summary>They feed each other, and both keep cream on their noses.</summary>
    private IEnumerator PlayDraw()
    {
        LumoLoad.Instantiate("guessing_draw_effect", Object, TransStayOption.Local);
        LumoAudio.PlaySound(GameAudioId.rock_paper_sccisors_draw);
        m_LeftRole?.Animation.Play(Eat);
        m_RightRole?.Animation.Play(Eat);
        var pieces = m_CakeEatAnimation[Eat]!;
        Tweens.Call(TakeSeconds, () =>
        {
            _cake?.TakeSlice(0, count: 2);
            // Until now they are a part of it.
            pieces.Time = TakeSeconds;
            m_CakeEatAnimation.Object.SetActive(true);
            m_CakeEatAnimation.Play(Eat);
            OnTake?.Invoke(WGGuessingResult.Draw);
        }, this);
        bitten.ForEach(static b => b.SetActive(false));
        Tweens.Call(HisBiteSeconds, () => Bite(0, boyTaste), this);
        Tweens.Call(BiteSeconds, () =>
        {
            LumoAudio.PlaySound(GameAudioId.eat_055);
            Bite(1, girlTaste);
        }, this);
        yield return new WaitSeconds(pieces.Length);
        // Until a photograph covers the picture, what is left of them stays in their hands.
        foreach (var rest in bitten) rest.Transform.SetParent(m_CakeRoot.Transform);
        m_CakeEatAnimation.Object.SetActive(false);
    }

    private void Bite(int piece, SceneObject taste)
    {
        whole[piece].SetActive(false);
        bitten[piece].SetActive(true);
        taste.SetActive(true);
    }

    private IEnumerator PlayLeftWin() =>
        PlayThrow(WGGuessingResult.Left, m_LeftRole, m_RightRole, m_GirlFace, GroomThrows, "guessing_effect_left", maskLength_Right, 1.2);

    private IEnumerator PlayRightWin() =>
        PlayThrow(WGGuessingResult.Right, m_RightRole, m_LeftRole, m_BoyFace, BrideThrows, "guessing_effect_right", maskLength_Left, 1);

    /// <param name="result">Who throws.</param>
    /// <param name="winner">Of the same side.</param>
    /// <param name="loser">The other one.</param>
    /// <param name="face">The loser's cream.</param>
    /// <param name="clip">Of both people and of the cake.</param>
    /// <param name="effect">The splash.</param>
    /// <param name="hit">Seconds of the clip after which the cake arrives.</param>
    /// <param name="rest">Seconds before the clip's end when the face is clean again.</param>
    private IEnumerator PlayThrow(
        WGGuessingResult result, LumoRoleEntity? winner, LumoRoleEntity? loser, SkinnedRenderer face, string clip, string effect, float hit, double rest)
    {
        // What React began.
        yield return _reaction;
        OnTake?.Invoke(result);
        Tweens.Call(SnatchSeconds, () =>
        {
            _cake?.TakeSlice(result == WGGuessingResult.Right ? SliceSide : -SliceSide);
            // Until now it is a part of it.
            m_CakeAnimator.Object.SetActive(true);
            m_CakeAnimator.Play(clip, (float)SnatchSeconds / m_CakeAnimator.GetClipLength(clip));
        }, this);
        winner?.Animation.Play(clip);
        loser?.Animation.Play(clip);
        Tweens.Call(EffectDelay, () => Splash(effect), this);
        Tweens.Call(hit, () => Smear(face, loser), this);
        Tweens.Call(hit + LickDelay, static () => LumoAudio.PlaySound(GameAudioId.lick_cake_016), this);
        if (result == WGGuessingResult.Left)
        {
            Tweens.Call(ScoopSeconds, () => dab.Scoop(loser), this);
            Tweens.Call(DabSeconds, () => dab.PutOnNose(winner), this);
        }
        yield return new WaitSeconds(LengthOf(loser, clip) - rest);
        LumoAudio.PlaySound(GameAudioId.player_turn_animation_019);
        foreach (var blob in blobs) Tweens.Scale(blob.Object, Vector3.Zero, GoSeconds).With(Ease.InBack);
        // Where cream fades, a face looks old and wrinkled.
        Tweens.Value(0, 100, GoSeconds, share => face.SetShape(Goes, share), this).With(Ease.InOutSine);
        Tweens.Call(GoSeconds, () => Show(face, false), this);
        m_CakeAnimator.Object.SetActive(false);
    }

    /// <summary>Cream is solid: its heaps hide each other from any side.</summary>
    private static void Show(SkinnedRenderer cream, bool isShown) =>
        (cream.Material!.Color, cream.Material.Queue) = isShown ? (Color.White, SolidQueue) : (Color.Clear, ClearQueue);

    private void Splash(string effect)
    {
        if (LumoLoad.Instantiate(effect, Object, TransStayOption.Local)?.GetInChildren<ParticleSystem>() is { } drops)
            drops.Emitter = drops.Emitter with { Colors = [.. drops.Emitter.Colors, SwirledCream.Whip(_swirl)] };
    }

    /// <summary>All at once, and then it runs down, but not below a headscarf. What is left of the cake trembles.</summary>
    private void Smear(SkinnedRenderer face, LumoRoleEntity? loser)
    {
        Show(face, true);
        CakeCrumb.Burst(crumbs, loser, face == m_GirlFace ? 1 : -1);
        if (loser is not null) CreamDab.Splatter(blobs, loser, face == m_GirlFace ? 1 : -1);
        LumoAudio.PlaySound(GameAudioId.throw_cake_015);
        if (loser?.Dress.GetDressItemsByCategory("hair") is not [{ ItemHolder.overNeck: > 0 }, ..])
            Tweens.Value(0, 100, RunSeconds, share => face.SetShape(Runs, share), this).With(Ease.InOutSine);
        m_CakeRoot.Transform.LocalScale = new Vector3(1.09f, 1, 1.09f);
        Tweens.Scale(m_CakeRoot, Vector3.One, 0.9).With(Ease.OutElastic);
        OnHit?.Invoke(face == m_GirlFace ? 1 : 0);
    }
}
