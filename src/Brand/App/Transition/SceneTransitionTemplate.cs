/*
 * Builds the object tree for a scene change: a canvas holding one picture, in which two paper
 * halves, their garlands and a content layer are stacked. Make fills the lists of PaperCurtain
 * while it creates these parts, then adds an Animator whose two clips hand their time to the
 * curtain. AddProgress gives GameSceneTransiotion the animator and the logo, bar and dots it works
 * with. The order of creation matters twice: later children lie above earlier ones, and the
 * flowers are hung on list entries made before.
 */
using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>The template "UI Scene Transition".</summary>
internal static class SceneTransitionTemplate
{
    /// <summary>Above scenes and modals.</summary>
    private const int Order = 2000;

    /// <summary>
    /// PaperCurtain delays flowers by 0.12 for each step from the middle and scales bloom by 1.5.
    /// With 12 flowers the longest delay is 3 * 0.12 = 0.36; from ten a side it exceeds 0.5 and the
    /// outermost would never reach full size.
    /// </summary>
    private const int FlowersPerSide = 6, Petals = 26;
    private static readonly string[] PetalColors = ["#F0789F", "#8FD8C1", "#8CC4F0", "#FFCB5C", "#BFA2E8"];
    private static readonly Vector2 PictureSize = new(1664, 768);

    public static SceneObject Make()
    {
        var root = new SceneObject("Scene transition");
        root.Add<Canvas>(static c => c.Order = Order);
        // The first child is hidden when the change is over.
        var picture = Parts.Fill(root, "Picture");
        var curtain = picture.Add<PaperCurtain>();
        // Both garlands lie above both sheets.
        curtain.left.Add(AddSheet(picture, 0));
        curtain.right.Add(AddSheet(picture, 1));
        curtain.left.Add(AddHalf(picture, "Left garland", 0));
        curtain.right.Add(AddHalf(picture, "Right garland", 1));
        // Index 1 is the garland, because the sheet was added to each list first. Even flowers
        // hang left and odd ones right, so that PaperCurtain's i / 2 treats neighbours across the
        // gap as a pair.
        for (var i = 0; i < FlowersPerSide * 2; i++) curtain.flowers.Add(AddFlower((i % 2 == 0 ? curtain.left : curtain.right)[1], i));
        curtain.content = Parts.Fill(picture, "Content");
        // PaperCurtain fades the content through this group and expects to find it.
        curtain.content.Add<CanvasGroup>();
        AddPetals(curtain.content);
        // The clips look for PaperCurtain on the object they pose, so the animator sits beside it.
        // Their length of 1 matches the 0 to 1 in which the curtain's steps run.
        var animator = picture.Add<Animator>(static a => a.Controller = new AnimationController()
            .Add(new AnimationClip { Name = "loding", Length = 1, Pose = static (o, time) => o.Get<PaperCurtain>()!.ShowClosing(time) })
            .Add(new AnimationClip { Name = "back", Length = 1, Pose = static (o, time) => o.Get<PaperCurtain>()!.ShowOpening(time) }));
        root.Add<LumoSceneSwitchControl>();
        AddProgress(root.Add<GameSceneTransiotion>(t => t.loadingAni = animator), curtain.content);
        return root;
    }

    /// <summary>Half of the paper; both halves together show it whole.</summary>
    private static SceneObject AddSheet(SceneObject picture, int side)
    {
        var sheet = AddHalf(picture, "Sheet", side);
        sheet.Add<Mask>();
        // The paper has its full size in both halves and is centred on the inner edge: anchor 1 in
        // the left half, 0 in the right. Each mask then cuts off what belongs to the other half.
        var paper = Parts.Picture(sheet, "Paper", "UI/kit/curtain", Vector2.Zero, PictureSize);
        (paper.Rect.AnchorMin, paper.Rect.AnchorMax) = (new Vector2(1 - side, 0.5f), new Vector2(1 - side, 0.5f));
        return sheet;
    }

    private static SceneObject AddHalf(SceneObject picture, string name, int side)
    {
        var half = Parts.Fill(picture, name);
        (half.Rect!.AnchorMin, half.Rect.AnchorMax) = (new Vector2(side / 2f, 0), new Vector2((side + 1) / 2f, 1));
        return half;
    }

    private static SceneObject AddFlower(SceneObject garland, int index)
    {
        // Spreads the flowers from 0.5 / 12 to 11.5 / 12 of the height, alternating between the
        // sides so that the two garlands interlock.
        var height = (index + 0.5f) / (FlowersPerSide * 2);
        var flower = Parts.Picture(garland, "Flower", "pin-flowers", Vector2.Zero, new Vector2(190));
        (flower.Rect.AnchorMin, flower.Rect.AnchorMax) = (new Vector2(1 - index % 2, height), new Vector2(1 - index % 2, height));
        flower.Transform.LocalRotation = Angles.FromEuler(new Vector3(0, 0, index * 67));
        return flower.Object;
    }

    private static void AddProgress(GameSceneTransiotion transition, SceneObject content)
    {
        transition._logoImage = Parts.Picture(content, "Logo", "UI/kit/logo", new Vector2(0, 30), new Vector2(380, 180)).Object;
        Parts.Picture(content, "Bar", "bar", new Vector2(0, -330), new Vector2(420, 44));
        // Shares the bar's centre and leaves a rim of 10 on each side, so both must be moved or
        // resized together.
        transition.m_FillImage = Parts.Picture(content, "Fill", "bar-fill-pink", new Vector2(0, -330), new Vector2(400, 24));
        transition.m_FillImage.Fill = Fill.FromLeft;
        transition.loadingSpot = Parts.Text(content, "Dots", new Vector2(270, -326), new Vector2(90, 44), 44);
        transition.loadingSpot.Align = Align.Left;
        transition.play = content.Add<CurtainPlay>(p => (p.sticker, p.riders) = (
            Parts.Picture(content, "Sticker", "heart", new Vector2(0, 190), new Vector2(220)),
            Parts.Place(content, "Riders", new Vector2(0, -286), Vector2.Zero)));
        transition.play.sticker.KeepsShape = true;
    }

    private static void AddPetals(SceneObject content)
    {
        // PetalRain moves the direct children of its own object, so the petals need this parent to
        // themselves; it also replaces their zero positions.
        var rain = Parts.Fill(content, "Petals");
        rain.Add<PetalRain>();
        for (var i = 0; i < Petals; i++)
            Parts.Picture(rain, "Petal", i % 3 == 0 ? "fly-paper" : "fly-petal", Vector2.Zero, new Vector2(26 + i % 4 * 5)).Color =
                Color.Hex(PetalColors[i % PetalColors.Length]);
    }
}
