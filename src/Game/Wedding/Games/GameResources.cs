using System.Collections;
using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// Reads what the games beside a wedding show, before their scenes are made. What is missing here only costs a longer frame behind the curtain.
/// </summary>
internal static class GameResources
{
    /// <summary>Each of these brings a whole sheet of pictures.</summary>
    private static readonly Dictionary<LumoSceneID, string[]> Pictures = new()
    {
        [LumoSceneID.WeddingFlower] = ["toss/goal", "countdown_3", "banner/win"],
        [LumoSceneID.WeddingPhoto] = ["pose/heart"],
        [LumoSceneID.WeddingGuessing] = ["hand/rock"],
    };

    /// <summary>Models and animators.</summary>
    private static readonly Dictionary<LumoSceneID, string[]> Paths = new()
    {
        [LumoSceneID.WeddingFlower] =
        [
            "rooms/bouquet_lawn", "designer_flower_animator", "girl_flower_animator", "BM001_flower_animator", "BM002_flower_animator",
            "BM003_flower_animator", "BM004_flower_animator", .. PartsOf("designer", "head", "body", "hair", "shoes", "dress_work", "dress_party"),
        ],
        [LumoSceneID.WeddingPhoto] =
        [
            "rooms/photo_studio", "studio/lamp", "studio/step", "studio/camera",
            "studio/backdrop_1", "studio/backdrop_2", "studio/backdrop_3", "studio/backdrop_4",
            "photographe_animator", "wgphoto_002_girl_animator", "wgphoto_002_boy_animator",
            "Role/boy/head/boy_head", "Role/boy/body/boy_body", "Role/boy/top/boy_top_005", "Role/boy/outfitter/boy_outfitter_011", "Role/boy/bottom/boy_bottom_001",
            "Role/boy/bottom/boy_bottom_009", "Role/boy/hair/boy_hair_001_001", "Role/boy/hair/boy_hair_003_001",
            "Role/boy/shoes/bridegroom_shoes_001_01", "Role/boy/shoes/bridegroom_shoes_008_01",
        ],
        [LumoSceneID.WeddingGuessing] =
        [
            "rooms/cake_smash", "guessing/piece", "guessing/icing", "guessing/crumb", "guessing/icing_crumb", "guessing/piece_bitten", "guessing/icing_bitten", "guessing/taste_girl", "guessing/taste_boy", "guessing/dab", "guessing/blob",
            "guessing/palm_shadow", "guessing/rock_girl", "guessing/rock_boy", "guessing/scissors_girl", "guessing/scissors_boy",
            .. Enumerable.Range(1, WeddingGuessingScene.WaysToBeHit).SelectMany(static way => new[] { $"guessing/cream_girl_{way}", $"guessing/cream_boy_{way}" }),
            "cake_girl_animator", "cake_boy_animator",
        ],
    };

    private static IEnumerable<string> PartsOf(string role, params string[] parts) =>
        parts.Select(part => $"Role/{role}/{part.Split('_')[0]}/{role}_{part}");

    /// <summary>
    /// A routine for behind the curtain, which goes on moving: one thing a frame. Other threads read the models and decode the pictures from
    /// the call on.
    /// </summary>
    public static IEnumerator Load(LumoSceneID game)
    {
        var paths = Paths.GetValueOrDefault(game, []);
        Resources.ReadModelsAhead(paths);
        return Load(paths, Pictures.GetValueOrDefault(game, []).Select(static p => Resources.Load<Sprite>(p)!.Texture).ToList());
    }

    private static IEnumerator Load(string[] paths, List<Texture> pictures)
    {
        foreach (var path in paths)
        {
            if (Resources.TryLoad<SceneObject>(path) is { } model) yield return model.GetReadyToDraw();
            else Resources.Load<AnimationController>(path);
            yield return null;
        }
        foreach (var picture in pictures)
        {
            _ = picture.Handle;
            yield return null;
        }
    }
}
