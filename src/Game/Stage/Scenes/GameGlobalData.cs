using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Stage;

/// <summary>The game's global data; answers as the brand's too.</summary>
public sealed class GameGlobalData : LumoGlobalData
{
    private const int CoinStep = 50, MostCoins = 25_000;

    private static readonly Dictionary<GameRoleID, string> m_RoleIDDic = new()
    {
        [GameRoleID.Lumo] = "lumo",
        [GameRoleID.Girl] = nameof(GameRoleID.Girl),
        [GameRoleID.Boy] = nameof(GameRoleID.Boy),
        [GameRoleID.Designer] = nameof(GameRoleID.Designer),
        [GameRoleID.Designer02] = nameof(GameRoleID.Designer02),
    };

    /// <summary>Whether the player was asked for a rating lately, and how many weddings ended since.</summary>
    public bool haveShowRateUs;
    public int haveShowCount;

    public static IReadOnlyList<(GameRoleID Role, string Name)> MainRoleNames { get; } = [(GameRoleID.Lumo, nameof(GameRoleID.Lumo))];

    /// <summary>The name of a role in the asset configuration; none for those who stand beside the couple.</summary>
    public static string? GetRoleConfigID(GameRoleID roleId)
    {
        if (m_RoleIDDic.TryGetValue(roleId, out var name)) return name;
        Log.Error($"{nameof(GameGlobalData)}->GetRoleConfigID: role id [{roleId}] NOT configured! ");
        return null;
    }

    /// <summary>The window is at least twice as wide as high.</summary>
    public static bool IsIphoneX() => IsIphoneX((int)Host.Platform.ScreenSize.X, (int)Host.Platform.ScreenSize.Y);

    public static bool IsIphoneX(int width, int height) => height > 0 && width / height > 1;

    public static bool IsSafeArea() => false;

    public override void ClearRvRelease()
    {
        base.ClearRvRelease();
        LumoRoot.GetInstance<LumoDressStateModel>().ClearTempUnlockFlags();
        ButtonStateData.Instance.Clear();
    }

    /// <summary>How events name a scene.</summary>
    public static string GetFlurrySceneName(LumoSceneID sceneId) => "Map";

    public static string GetSceneStateName(LumoSceneID sceneId) => GetFlurrySceneName(sceneId) + "_unlocked";

    public static string GetSceneNameLock(LumoSceneID backScene, LumoSceneID currentScene) =>
        backScene == LumoSceneID.None || backScene == currentScene
            ? GetSceneStateName(currentScene)
            : $"{GetFlurrySceneName(backScene)}_{GetSceneStateName(currentScene)}";

    public string GetFromOtherValue() => GetSceneNameLock(BackToSceneID, CurSceneID);

    /// <summary>How events name a purse: by steps of 50 coins.</summary>
    public static string GetCoinsBallance(int coins)
    {
        if (coins <= CoinStep) return $"0_{CoinStep}";
        if (coins > MostCoins) return $"{MostCoins}+";
        var low = (coins - 1) / CoinStep * CoinStep + 1;
        return $"{low}_{low + CoinStep - 1}";
    }

    public static string GetCurCoinBallance() => "0";
}
