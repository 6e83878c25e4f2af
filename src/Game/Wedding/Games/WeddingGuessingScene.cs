using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>The cake smash: a little theatre with a counter, behind it bride and groom, between them a cake that won't stay whole.</summary>
internal static class WeddingGuessingScene
{
    /// <summary>Of people and cake, so that both faces fill the little theatre.</summary>
    private const float Size = 1.3f;

    /// <summary>Of the wedding's cake on the counter: both faces show beside it.</summary>
    private const float CakeSize = 0.62f;

    /// <summary>Of the pieces, which come out of its middle tier.</summary>
    private const float PieceSize = 0.66f;

    /// <summary>In which cream lands on a face, never twice in a row in the same one.</summary>
    internal const int WaysToBeHit = 3;
    private static readonly LumoRandomIdGenerator Ways = new(WaysToBeHit);

    private static readonly Vector3 CakePlace = new(0, 0.774f, 0.32f);

    /// <summary>As the couple measures it, and a little above it.</summary>
    private const float CounterHeight = 0.7035f;

    /// <summary>Between the hands to choose from: a guiding hand hides neither of its neighbours.</summary>
    private const float ChoiceDistance = 290;

    /// <summary>Of their cards, which end below the counter's edge and clear of the window's.</summary>
    private const float ChoiceSize = 140;

    /// <summary>Of the ribbon that hangs between the awning and the heads.</summary>
    private static readonly Vector2 PraiseSize = new(324, 135);

    /// <summary>Of the bubbles beside the faces: from the middle, as a share of the window's width and in layout units.</summary>
    private const float CardShare = 0.2f, CardOffset = 170;

    /// <summary>Of the shadow below cream on the screen.</summary>
    private static readonly Color Shade = Color.Hex("#5A305A50");

    private static readonly Color Dim = Color.Hex("#E6DBF7");
    private const string Question = "hand/asks", Icing = "icing";
    private static readonly string[] Hands = ["hand/scissors", "hand/rock", "hand/paper"];

    public static void Make()
    {
        var screen = GameScreen<WGGuessingSceneManager>.Make(LumoSceneID.WeddingGuessing, "cake_smash");
        var (manager, ui) = (screen.Manager, screen.Interface);
        screen.Camera.WidensWhenNarrow = true;
        manager.m_RoleControl = AddRoles(screen);
        AddHandsToChoose(manager, ui);
        var question = AddQuestion(ui, 1);
        manager.m_PlayButton = AddHand(ui, "Bride's hand", 1);
        manager.m_PlayButton.m_End = question;
        manager.m_ButtonRandom = AddHand(ui, "Groom's hand", -1);
        manager.fight = ui.Add<HandFight>(f => (f.groom, f.bride) = (manager.m_ButtonRandom, manager.m_PlayButton));
        manager.m_ImageWin = AddPraise(ui, "banner/win");
        manager.m_IamgeDraw = AddPraise(ui, "banner/draw");
        manager.m_Tittle = AddTitle(ui);
        manager.glass = AddGlass(ui);
    }

    private static WGGRoleControl AddRoles(GameScreen<WGGuessingSceneManager> screen)
    {
        var root = new SceneObject("People", screen.Manager.Object);
        var way = Ways.RandomId() + 1;
        var place = new SceneObject("Couple", screen.Spot("couple"));
        place.Transform.LocalScale = new Vector3(Size);
        var cake = new SceneObject("Cake", place);
        var stand = new SceneObject("Stand", cake);
        (stand.Transform.LocalPosition, stand.Transform.LocalScale) = (CakePlace, new Vector3(CakeSize));
        var thrown = new SceneObject("Thrown", cake);
        var shared = new SceneObject("Shared", cake);
        AddPieces(thrown, "thrown", "", "cake");
        var whole = AddPieces(shared, "piece", "", "cake", "cake2");
        var bitten = AddPieces(shared, "piece_bitten", "_bitten", "cake", "cake2");
        var clips = Resources.Load<ClipFile>("cake@game")!.Clips;
        var controller = new AnimationController();
        foreach (var clip in clips) controller.Add(clip);
        return root.Add<WGGRoleControl>(r =>
        {
            (r.m_RolePalace, r.m_CakeRoot) = (place, cake);
            r.cakePlace = stand;
            r.icing = [.. cake.GetAllInChildren<Renderer>(includeInactive: true).Where(static i => i.Object.Name.StartsWith(Icing, StringComparison.Ordinal))];
            r.crumbs = [.. Enumerable.Range(0, CakeCrumb.Count).Select(_ => Model("crumb", root).Add<CakeCrumb>())];
            r.icing.AddRange(r.crumbs.Where(static (_, i) => i % 2 == 0).Select(static c => Model(Icing + "_crumb", c.Object).GetInChildren<Renderer>()!));
            (r.whole, r.bitten) = (whole, bitten);
            r.m_CakeAnimator = thrown.Add<Animator>(a => a.Controller = controller);
            r.m_CakeEatAnimation = shared.Add<AnimationPlayer>(a => (a.Clips, a.PlaysAutomatically) = ([.. clips], false));
            (r.m_GirlMask, r.m_BoyMask) = (Model($"cream_girl_{way}", root), Model($"cream_boy_{way}", root));
            (r.girlTaste, r.boyTaste) = (Model("taste_girl", root), Model("taste_boy", root));
            r.dab = Model("dab", root).Add<CreamDab>();
            r.palm = AddPalmShadow(place);
            r.blobs = [.. Enumerable.Range(0, 4).Select(_ => Model("blob", root).Add<CreamDab>())];
            (r.girlHand, r.boyHand) = (AddHand(root, "girl", "Right"), AddHand(root, "boy", "Left"));
        });
    }

    /// <summary>The one beside the cake.</summary>
    private static StrikingHand AddHand(SceneObject parent, string body, string side) => new SceneObject("Hand", parent).Add<StrikingHand>(h =>
        (h.rock, h.scissors, h.side) = (Model($"rock_{body}", h.Object), Model($"scissors_{body}", h.Object), side));

    private static PalmShadow AddPalmShadow(SceneObject couple)
    {
        var shadow = Model("palm_shadow", couple);
        shadow.Transform.LocalPosition = new Vector3(0, CounterHeight, 0);
        return shadow.Add<PalmShadow>(s => s.shadow = shadow.GetInChildren<Renderer>()!);
    }

    /// <summary>Clips move them by their names.</summary>
    private static List<SceneObject> AddPieces(SceneObject parent, string slice, string state, params string[] names) => [.. names.Select(name =>
    {
        var piece = Model(slice, parent.FindBelow(name) ?? new SceneObject(name, parent));
        piece.Transform.LocalScale = new Vector3(PieceSize);
        Model(Icing + state, piece);
        return piece;
    })];

    private static SceneObject Model(string name, SceneObject parent) =>
        SceneObject.Instantiate(Resources.Load<SceneObject>($"guessing/{name}")!, parent);

    private static void AddHandsToChoose(WGGuessingSceneManager manager, SceneObject ui)
    {
        var edge = Ui.Place(ui, "Edge", 0, 0, 0, 0).Pin(0.5f, 0);
        manager.m_ButtonRoot = Ui.Place(edge, "Hands", 0, 0, 0, 0);
        foreach (var (type, x) in new[] { (WGGuessingType.Rock, -ChoiceDistance), (WGGuessingType.Paper, 0), (WGGuessingType.Scissors, ChoiceDistance) })
        {
            var hand = Ui.Button<WGGuessingItemButtom>(manager.m_ButtonRoot, type.ToString(), "round-cream", x, -57, ChoiceSize, ChoiceSize);
            Ui.Picture(hand.Object, Hands[type.GetIndex()], 0, 4, ChoiceSize * 0.8f, ChoiceSize * 0.8f);
            hand.SetButtonData(type);
            if (type == WGGuessingType.Paper) manager._targetTrans = hand.Object;
        }
    }

    private static WGGPlayButton AddHand(SceneObject ui, string name, int side)
    {
        var bubble = AddBubble(ui, name, side, Color.White);
        var hand = Ui.Picture(bubble, Hands[0], 0, 4, 122, 122);
        return bubble.Add<WGGPlayButton>(b =>
        {
            (b.m_Icon, b.question) = (hand, Resources.Load<Sprite>(Question)!);
            b.m_SpriteArray = [.. Hands.Select(static h => Resources.Load<Sprite>(h)!)];
        });
    }

    /// <summary>What shall she show? Her bubble is dimmer than those with hands: now the ones to choose from are to shine.</summary>
    private static SceneObject AddQuestion(SceneObject ui, int side)
    {
        var bubble = AddBubble(ui, "Question", side, Dim);
        Ui.Picture(bubble, Question, 0, 4, 100, 100);
        return bubble;
    }

    /// <summary>
    /// It points at whoever thinks of what it shows. It is where it is close to the people and clear of their hair: the wider the window, the more
    /// of it.
    /// </summary>
    private static SceneObject AddBubble(SceneObject ui, string name, int side, Color color)
    {
        var bubble = Ui.Place(ui, name, CardOffset * side, 150, 150, 150).Pin(0.5f + CardShare * side, 0.5f);
        var tail = Ui.Picture(bubble, "bubble-tail", -88 * side, -36, 94, 76);
        tail.Transform.LocalScale = new Vector3(side, 1, 1);
        tail.Color = Ui.Picture(bubble, "bubble", 0, 0, 150, 150).Color = color;
        return bubble;
    }

    private static SceneObject AddPraise(SceneObject ui, string picture) =>
        Ui.Picture(ui, picture, 0, 0, PraiseSize.X, PraiseSize.Y).Object;

    /// <summary>What comes of it: a laughing face full of cream. The hands to choose from speak for themselves.</summary>
    private static SceneObject AddTitle(SceneObject ui) => Ui.Picture(ui, "banner/lose", 0, 298, 432, 180).Object;

    /// <summary>At the edges: the face in the middle is what counts.</summary>
    private static CreamOnGlass AddGlass(SceneObject ui)
    {
        var glass = Ui.Group(ui, "Glass");
        return glass.Add<CreamOnGlass>(g =>
        {
            foreach (var (picture, size) in new[] { ("cake/splat", 270f), ("cake/splat-wide", 270), ("cake/splat", 200) })
            {
                var drop = Ui.Place(glass, "Drop", 0, 0, size, size * 0.77f);
                Ui.Picture(drop, picture, 0, -0.03f * size, size * 1.01f, size * 0.78f).Color = Shade;
                Ui.Picture(drop, picture, 0, 0, size, size * 0.77f);
                g.drops.Add(drop);
            }
        });
    }
}
