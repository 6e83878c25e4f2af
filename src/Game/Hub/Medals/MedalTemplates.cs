using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Platform;

namespace Game.Hub;

/// <summary>The cards of the game service on this machine, and the buttons that lead there.</summary>
internal static class MedalTemplates
{
    private const float Column = 158, Row = 146, Width = 112, Height = 123;

    public static void Register()
    {
        Recipes.Register(LocalGames.MedalsCard, MakeMedals);
        Recipes.Register(LocalGames.ScoreCard, MakeScore);
    }

    /// <summary>Two small stickers on the upper edge of a panel, on both sides of what stands in its middle.</summary>
    public static void AddButtons(SceneObject panel)
    {
        var group = Ui.Place(panel, "GameCenter", 0, 0, 0, 0).Pin(0.5f, 1);
        var both = MakeButton("Profile_Achievement", "medal/achievement_completionist_iii", 118);
        var medals = MakeButton("Profile_Achievement", "medal/achievement_completionist_iii", 118);
        var score = MakeButton("Profile_GameCenter", "score/podium", -118);
        group.Add<GameCenter>(g => (g.GameCenterIOS, g.GameCenterGP, g.LeaderBoardGP) = (both, medals, score));

        SceneObject MakeButton(string key, string picture, float x)
        {
            var button = Ui.Button<LumoUINormalButton>(group, key, picture, x, 0, 124, 88).Object;
            button.Get<Image>()!.KeepsShape = true;
            return button;
        }
    }

    /// <summary>Above, what can be won once; below, a column for what is won in bronze, silver and gold.</summary>
    private static SceneObject MakeMedals() => Ui.Popup<MedalsPopup>(LocalGames.MedalsCard, 900, 660, "", static (popup, panel) =>
    {
        Ui.Picture(panel, "pin-flowers", -436, 306, 130, 130);
        Ui.Picture(panel, "pin-hearts", 430, -300, 110, 110);
        var (single, stepped) = (0, 0);
        foreach (var kind in GameCenterData.Medals)
        {
            var column = kind.Count > 1 ? stepped++ : single++;
            for (var step = 0; step < kind.Count; step++)
            {
                var row = kind.Count > 1 ? step + 1 : 0;
                popup.medals.Add(Ui.Button<LumoUINormalButton>(panel, kind[step], $"medal/{kind[step]}", (column - 2) * Column, (1.5f - row) * Row, Width, Height).MainImage!);
            }
        }
    });

    private static SceneObject MakeScore() => Ui.Popup<ScorePopup>(LocalGames.ScoreCard, 620, 500, "", static (popup, panel) =>
    {
        Ui.Picture(panel, "score/podium", 0, 10, 440, 241);
        // On their steps; the first one on a star.
        popup.best = [Ui.Picture(panel, RankItemControl.PlayerFace, 0, 170, 112, 112), Head(-126, 42), Head(124, 27)];
        Ui.Picture(panel, RankItemControl.PlayerFace, -104, -174, 104, 104);
        Ui.Picture(panel, "heart", -10, -174, 70, 70);
        popup.score = Ui.Label(panel, "0", 124, -174, 180, 70, 56);
        popup.score.Align = Align.Left;

        Image Head(float x, float y) => Ui.Picture(panel, RankItemControl.PlayerFace, x, y, 92, 92);
    });
}
