using System.Numerics;
using Engine;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>What the framework's modals have in common: a paper panel that pops up, and a button that closes it.</summary>
internal static class ModalParts
{
    private static readonly AnimationController Clips = new AnimationController()
        .Add(Clip("open", 0.35f, nameof(AnimatorModalView.OnOpenAnimationComplete), static share => 1 - MathF.Pow(1 - share, 3) * MathF.Cos(share * 5)))
        .Add(Clip("close", 0.18f, nameof(AnimatorModalView.OnCloseAnimationComplete), static share => 1 - share * share));

    /// <summary>A full-screen root with the panel as its first child.</summary>
    public static SceneObject MakeRoot(string name, Vector2 panelSize)
    {
        var root = new SceneObject(name);
        InterfaceRect.For(root).Fill();
        root.Add<AnimatorModalView>();
        root.Add<Animator>(static a => (a.Controller, a.IgnoresTimeScale) = (Clips, true));
        var panel = Parts.Picture(root, "Panel", "panel-cream", Vector2.Zero, panelSize);
        panel.CatchesTouches = true;
        var flowers = Parts.Picture(panel.Object, "Flowers", "pin-flowers", Vector2.Zero, new Vector2(130));
        PinTo(flowers.Object, new Vector2(0, 1), new Vector2(10, -10));
        return root;
    }

    private static AnimationClip Clip(string name, float length, string atEnd, Func<float, float> size) => new()
    {
        Name = name,
        Length = length,
        Pose = (root, time) => root.Child(0).Transform.LocalScale = new Vector3(size(time / length)),
        Events = [new ClipEvent(length, atEnd)],
    };

    public static Button AddClose(SceneObject panel)
    {
        var close = AddRound(panel, "Close", "round-sky", "close", Vector2.Zero, 88);
        PinTo(close.Object, Vector2.One, new Vector2(-14, -14));
        return close;
    }

    /// <summary>Sticks a piece on a corner of its panel, whatever layout the panel has.</summary>
    private static void PinTo(SceneObject piece, Vector2 corner, Vector2 at)
    {
        var rect = InterfaceRect.For(piece);
        (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition) = (corner, corner, at);
        piece.Add<LayoutSize>().IsIgnored = true;
    }

    public static Button AddRound(SceneObject parent, string name, string sprite, string sign, Vector2 at, float size)
    {
        var face = Parts.Picture(parent, name, sprite, at, new Vector2(size));
        face.CatchesTouches = true;
        Parts.Picture(face.Object, "Sign", sign, new Vector2(0, 2), new Vector2(size * 0.7f));
        AddPressFeedback(face.Object, ButtonSounds.Of(sprite));
        return face.Object.Add<Button>(b => (b.Picture, b.PressedSprite) = (face, Resources.Load<Sprite>($"{sprite}-pressed")));
    }

    /// <summary>Lets a plain button feel like those of the scenes, which don't hear its clicks.</summary>
    public static void AddPressFeedback(SceneObject button, LumoUIButtonAudioProperty sound) =>
        button.Add<LumoUINormalButton>(b => (b.handleClick, b.clickAudio) = (false, sound));
}
