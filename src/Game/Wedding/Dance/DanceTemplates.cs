using System.Numerics;
using Engine;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>What shows over a dance.</summary>
internal static class DanceTemplates
{
    private const int Notes = 4;
    private const float ShutterPlace = 88, ShutterSize = 150, HalfHeight = 384;

    /// <summary>See <see cref="GroupFrame.Corner"/>.</summary>
    public static readonly (float, float) Shutter = (ShutterPlace / HalfHeight, ShutterSize / 2 / HalfHeight);

    public static void Register() => Recipes.Register(VowstepUIControl.TemplatePath, static () =>
    {
        var root = new SceneObject("Dance");
        InterfaceRect.For(root).Fill();
        var flash = Ui.Group(root, "Flash").Add<Image>(static i => (i.Color, i.CatchesTouches) = (Color.Clear, false));
        var pause = Ui.Round(root, "Pause", "round-lilac", "pause", 74, -74, 96);
        pause.Object.Pin(0, 1);
        var process = MakeProcess(root);
        var shutter = MakeShutter(root);
        var pile = MakePile(root, shutter.Object);
        var countdown = MakeCountdown(root, 240);
        // In the sky: wherever people stand, somebody would be behind it.
        countdown.Transform.LocalPosition = new Vector3(-170, -150, 0);
        countdown.Object.Pin(1, 1);
        countdown.m_GoSprite = Resources.Load<Sprite>("countdown_go");
        return root.Add<VowstepUIControl>(u =>
        {
            (u.m_ButtonPause, u.m_ProcessControl, u.m_ShootButton, u.m_Countdown, u.pile) = (pause, process, shutter, countdown, pile);
            u.m_ShootControl = root.Add<CardEditShootControl>(c => c.m_MaskImage = flash);
        }).Object;
    });

    /// <summary>A note for each move; colour rises in it.</summary>
    private static ContestProcessControl MakeProcess(SceneObject root)
    {
        // In the sky beside the button, and so short that it ends before the arch's flowers: wide gowns swing to every place on the floor.
        var row = Ui.Place(root, "Progress", 226, -74, 10, 10).Pin(0, 1);
        Ui.Card(row, "card-white", 0, -1, 184, 56).Color = Ui.Plum with { A = 0.65f };
        return row.Add<ContestProcessControl>(c => c.m_Items = [.. Enumerable.Range(0, Notes).Select(i =>
        {
            var note = Ui.Picture(row, "dance/beat", -60 + i * 40, 0, 36, 38).Object;
            var filled = Ui.Picture(note, "dance/beat-on", 0, 0, 36, 38);
            (filled.Fill, filled.FillAmount) = (Fill.FromBottom, 0);
            return note.Add<ContestProcessItem>(p => p.m_Image = filled);
        })]);
    }

    private static CardEditShootButton MakeShutter(SceneObject root)
    {
        var place = Ui.Place(root, "Shutter", -ShutterPlace, ShutterPlace, 10, 10).Pin(1, 0);
        var button = Ui.Button<CardEditShootButton>(place, "TakeShoot", "dance/shutter", 0, 0, ShutterSize, ShutterSize);
        var badge = Ui.Picture(button.Object, "badge-pink", 60, 58, 50, 50).Object;
        button.m_TextNumber = Ui.Label(badge, "", 0, 2, 40, 36, 28);
        button.m_TextNumber.Color = Color.White;
        return button;
    }

    /// <summary>Where only sky is behind them: small enough for a raised hand below.</summary>
    private static PhotoPile MakePile(SceneObject root, SceneObject shutter)
    {
        var corner = Ui.Place(root, "Photographs", 0, 0, 10, 10).Pin(1, 1);
        return corner.Add<PhotoPile>(p =>
            (p.prints, p.source) = ([MakePrint(corner, -78, -64, -8), MakePrint(corner, -106, -74, 5), MakePrint(corner, -90, -69, -2)], shutter));
    }

    private static TextureImage MakePrint(SceneObject corner, float x, float y, float turn)
    {
        var paper = Ui.Picture(corner, "paper/photo", x, y, 124, 99).Object;
        paper.Transform.LocalEuler = new Vector3(0, 0, turn);
        return Ui.Place(paper, "Photograph", 0, 0, 109, 84).Add<TextureImage>(static i => i.CatchesTouches = false);
    }

    internal static GameCountdownControl MakeCountdown(SceneObject root, float size = 300)
    {
        var place = Ui.Place(root, "Countdown", 0, 0, size, size);
        var image = Ui.Picture(place, "countdown_3", 0, 0, size, size);
        image.Object.SetActive(false);
        return place.Add<GameCountdownControl>(c =>
        {
            c.m_Image = image;
            c.m_CountdownSpriteArray = [.. "321".Select(static n => Resources.Load<Sprite>($"countdown_{n}")!)];
        });
    }
}
