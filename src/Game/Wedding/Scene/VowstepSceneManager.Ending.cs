using System.Collections;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>The game beside the wedding, and the way to the result.</summary>
public sealed partial class VowstepSceneManager
{
    /// <summary>The curtain needs as long to close.</summary>
    private const float HushSeconds = 0.5f;

    /// <summary>A game is loading, or runs beside the wedding: until it ends, nobody leaves from here.</summary>
    private bool _isInGame;

    /// <summary>Drawn once, so that the card already shows what will follow it.</summary>
    private string _drawnGame = "";

    /// <summary>The program was killed after the game: its photographs are offered here, and OK ends the wedding.</summary>
    private bool _isGameOver;

    private void PlayGame()
    {
        if (_isInGame) return;
        if (ChooseGame() is { } game)
        {
            if (m_SaveData.danced is { } danced && danced.game != game.ToString()) TaskRecordModel.Change(() => (danced.game, danced.gameChoices) = (game.ToString(), []));
            StartRoutine(LoadGame(game));
        }
        else EndWithoutGame();
    }

    /// <summary>None when the job asks for none, or when there is no scene for it.</summary>
    private LumoSceneID? ChooseGame()
    {
        var name = m_SaveData.miniGameType;
        if (name == WeddingSaveData.Skip) return null;
        if (name.Length == 0) name = m_SaveData.danced?.game ?? "";
        if (name.Length == 0) name = _drawnGame = _drawnGame.Length > 0 ? _drawnGame : SaveModule.weddingGameRandom.GetSceneName();
        return Enum.TryParse<LumoSceneID>(name, out var scene) && SceneHost.Exists(name) ? scene : null;
    }

    /// <summary>What the card's OK opens. Once a game has begun, the result follows.</summary>
    private string? PictureAfterCard => Job?.WeddingData.danced is { game.Length: 0 } && ChooseGame() is { } game ? WeddingSigns.OfGame(game.ToString()) : null;

    /// <summary>Without any of its photographs the game is played again.</summary>
    private IEnumerator BringGameBack(WeddingDanceSaveData danced)
    {
        var photographs = new List<Texture>();
        yield return Load(danced.photographs.gamePhotographs, photographs.Add, found => (danced.photographs.gamePhotographs, danced.cardAfterGame) = (found, []));
        if (photographs.Count == 0) yield break;
        _isGameOver = true;
        m_CardEditManager.ClearNoUsedTexture();
        m_CardEditManager.SetGameState();
        m_CardEditManager.LoadLeftCard(photographs);
        m_CardEditManager.BringBack(danced.cardAfterGame);
        m_CardEditManager.OnOKAction = EndWithoutGame;
    }

    private void EndWithoutGame()
    {
        m_CardEditManager.CardItem.SaveInto(m_ResultData);
        PalyEndToMap();
    }

    private IEnumerator LoadGame(LumoSceneID game)
    {
        _isInGame = true;
        var curtain = LumoLoad.Instantiate<LumoSceneTransitionBase>(WeddingLoadingControl.TemplatePath);
        // The game has music of its own.
        GameSoundControl.Instance?.FadeTo(0, HushSeconds);
        var loading = GameResources.Load(game);
        using (BlockTouch())
        {
            if (curtain is not null) yield return curtain.TransitionInAsync();
            yield return loading;
            m_SceneData.cardItem = m_CardEditManager.CardItem;
            yield return startModule.OpenBeside(game);
            if (startModule.FrontSceneModule == sceneModule)
            {
                // It has failed and is gone again; the wedding must not be lost with it.
                EndWithoutGame();
                yield break;
            }
            HideScene();
            m_CardEditManager.ClearNoUsedTexture();
            m_CardEditManager.Object.SetActive(false);
            yield return EndOfFrame.Wait;
        }
        WeddingSignals.WiddingLoadingFinishSingal.Dispatch();
        if (curtain is not null) yield return curtain.TransitionOutAsync();
        SceneObject.Destroy(curtain?.Object);
    }

    /// <summary>A game beside the wedding has the screen for itself.</summary>
    public void HideScene()
    {
        m_CompleteButton.Object.SetActive(false);
        m_RoleControl.HideRole();
        m_SceneRoot.SetActive(false);
        venue.places.SetActive(false);
        m_HideCamera.ForEach(static c => c.Object.SetActive(false));
    }

    /// <summary>For a game that gives the screen back.</summary>
    public void ShowScene()
    {
        m_SceneRoot.SetActive(true);
        venue.places.SetActive(true);
        m_HideCamera.ForEach(static c => c.Object.SetActive(true));
    }

    /// <summary>The player is done. Should the program end before the card is written, the wedding goes on at its card.</summary>
    private void PalyEndToMap()
    {
        if (_isLeaving || m_CurStep == WeddingSceneStep.Complete || Job is not { } job) return;
        m_CurStep = WeddingSceneStep.Complete;
        (m_ResultData.roleName, m_ResultData.taskData, m_ResultData.bgData) = (job.CustomerKey, job, m_SceneData.shootData);
        (m_ResultData.HeadIcon_Boy, m_ResultData.HeadIcon_Girl) = (m_ShootControl.m_BoyTexture, m_ShootControl.m_GirlTexture);
        m_ResultData.weddingFinishedEnable = true;
        GameTaskManager.CountWishes();
        SaveCardTexture();
        LumoMainController.EnterScene(LumoSceneID.Map);
    }

    /// <summary>Its files are written while the curtain closes. The wedding counts from then on.</summary>
    private void SaveCardTexture()
    {
        m_CardEditManager.Object.SetActive(true);
        Texture? picture = null;
        Guard.Call(m_CardEditManager, editor => picture = editor.DrawCard());
        CardKeeper.Keep(m_ResultData, picture, m_CardEditManager.CardItem.CardIndex, CardFiles());
    }

    private void EnterNext()
    {
        if (!_isInGame) LumoMainController.EnterScene(LumoSceneID.Map);
    }
}
