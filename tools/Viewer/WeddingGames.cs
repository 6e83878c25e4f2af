using Engine;
using Game.Jobs;
using Game.Wedding;
using Lumora.App;

namespace Viewer;

/// <summary>Plays a game after the dance without the dance: the wedding goes straight there, with photographs on its card as a dance leaves them.</summary>
internal static class WeddingGames
{
    private const int Photographs = 9;

    public static bool Has(LumoSceneID scene) => Game.GameScenes.All.Any(s => s.sceneId == scene && s.opensBeside);

    /// <param name="game">Its scene.</param>
    /// <param name="runUntil">Lets frames pass until something is true.</param>
    public static bool Begin(LumoSceneID game, Func<Func<bool>, bool> runUntil)
    {
        LumoRoot.GetInstance<TaskRecordModel>().CurSelectTask!.WeddingData.miniGameType = game.ToString();
        var wedding = SceneObject.FindFirst<VowstepSceneManager>()!;
        // The ceremony goes by itself until the player is asked how to dance.
        if (!runUntil(() => wedding.m_StepUIRoot.ChildCount > 0)) return false;
        SceneObject.Destroy(wedding.m_StepUIRoot.Child(0));
        var data = wedding.m_SceneData;
        data.cardItem = wedding.m_CardEditManager.CardItem;
        foreach (var file in Directory.GetFiles(CardTable.PhotographFolder, "*.jpg").Order().Take(Photographs)) data.AddShootTexture(PictureFile.Open(file));
        wedding.m_CardEditManager.Object.SetActive(true);
        wedding.m_CardEditManager.SetDanceState();
        wedding.m_CardEditManager.PlayList(data.textureList!);
        wedding.m_CardEditManager.PlayRandom(wedding.m_CardEditManager.m_ButtonRandom);
        var hasBegun = false;
        void Begin() => hasBegun = true;
        WeddingSignals.WiddingLoadingFinishSingal.AddListener(Begin);
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.EditPhoto_Dance);
        var isThere = runUntil(() => hasBegun);
        WeddingSignals.WiddingLoadingFinishSingal.RemoveListener(Begin);
        return isThere;
    }
}
