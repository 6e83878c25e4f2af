using System.Collections;
using Engine;
using Game.Jobs;

namespace Game.Wedding;

/// <summary>What is chosen, danced and photographed is stored at once, so that a wedding whose program was killed goes on where it was.</summary>
public sealed partial class VowstepSceneManager
{
    /// <summary>Where a dance goes on that was being chosen or danced.</summary>
    private static WeddingSceneStep StepOf(WeddingDanceSaveData dancing) =>
        dancing.dancerIndex == 0 ? WeddingSceneStep.SelectDancer
        : dancing.hasBegun && dancing.moves.TrueForAll(static m => m > 0) ? WeddingSceneStep.Dance
        : WeddingSceneStep.SelectStep;

    /// <summary>As a step begins: the steps before it are decided, and all others are open.</summary>
    private void KeepChoices(WeddingSceneStep step)
    {
        if (step == WeddingSceneStep.SelectType && m_SaveData.dancing is null) return;
        TaskRecordModel.Change(() =>
        {
            if (step == WeddingSceneStep.SelectType)
            {
                m_SaveData.dancing = null;
                return;
            }
            var dancing = m_SaveData.dancing ??= new WeddingDanceSaveData();
            (dancing.style, dancing.hasBegun) = ((int)m_SceneData.stepType, step == WeddingSceneStep.Dance);
            dancing.dancerIndex = step == WeddingSceneStep.SelectDancer ? 0 : m_SceneData.dancerIndex;
            if (step == WeddingSceneStep.SelectDancer) dancing.moves = [];
            else if (dancing.hasBegun) dancing.moves = Moves;
        });
    }

    private List<int> Moves => m_SceneData.danceStepList.ConvertAll(static m => m.index);

    /// <summary>While the player still chooses them.</summary>
    private void KeepMoves(List<int> moves)
    {
        if (m_SaveData.dancing is { } dancing && !dancing.moves.SequenceEqual(moves)) TaskRecordModel.Change(() => dancing.moves = moves);
    }

    private void KeepDance()
    {
        if (m_SaveData.danced is not null || m_SceneData.danceStepList.Count == 0) return;
        TaskRecordModel.Change(() =>
        {
            m_SaveData.danced = new WeddingDanceSaveData
            {
                style = (int)m_SceneData.stepType,
                dancerIndex = m_SceneData.dancerIndex,
                moves = Moves,
                photographs = m_SaveData.dancing?.photographs ?? new(),
            };
            m_SaveData.dancing = null;
        });
        KeepPhotographs();
    }

    /// <summary>Those that are new.</summary>
    private void KeepPhotographs()
    {
        if ((m_SaveData.danced ?? m_SaveData.dancing) is not { photographs: var kept } || m_SceneData.textureList is not { } taken) return;
        TaskRecordModel.Change(() =>
        {
            foreach (var photograph in taken.Skip(kept.m_ScreenShootList?.Count ?? 0))
            {
                var name = PhotographFile.Save(photograph);
                kept.AddShootPath(name);
                if (photograph == m_SceneData.kiss) kept.kiss = name;
            }
        });
    }

    /// <summary>For each place of the card the file of its photograph, from the dance or from the game; empty where none is known.</summary>
    private List<string> CardFiles()
    {
        if (m_SaveData.danced?.photographs is not { } kept) return [];
        var files = (m_SceneData.textureList ?? []).Zip(kept.m_ScreenShootList ?? []).Concat(m_CardEditManager.Offered.Zip(kept.gamePhotographs)).ToList();
        return m_CardEditManager.m_EditCardItem.GetTextureList().ConvertAll(photograph => files.Find(file => file.First == photograph).Second ?? "");
    }

    /// <summary>A routine behind the curtain: everybody stands where they were, and the photographs are there again.</summary>
    private IEnumerator ReturnTo(WeddingDanceSaveData dance)
    {
        (m_SceneData.stepType, m_SceneData.dancerIndex) = ((WeddingStepType)dance.style, dance.dancerIndex);
        m_SceneData.SetStepData(dance.moves.FindAll(static m => m > 0).ConvertAll(index => new ContestStepData { type = m_SceneData.stepType, index = index }));
        venue.ShowNight();
        m_RoleControl.HideFlower();
        m_RoleControl.Speed = 1;
        if (dance.dancerIndex > 0) TakeTheFloor();
        else m_RoleControl.Rest();
        m_CameraControl.MoveDefault();
        yield return LoadPhotographs(dance);
    }

    /// <summary>The same for who has danced: the card is filled as it was.</summary>
    private IEnumerator ReturnToCard(WeddingDanceSaveData danced)
    {
        yield return OfferPhotographs();
        m_CardEditManager.BringBack(danced.card);
        if (danced.game.Length > 0) yield return BringGameBack(danced);
    }

    /// <summary>At the card, or in the game, which begins anew unless its photographs are there already.</summary>
    private void GoOnAfterDance(WeddingDanceSaveData danced)
    {
        m_CurStep = WeddingSceneStep.EditPhoto_Dance;
        if (_isGameOver) m_CardEditManager.PlayGameGuide();
        else if (danced.game.Length > 0) PlayStep(WeddingSceneStep.Game);
        else m_CardEditManager.PlayDanceGuide();
    }

    /// <summary>Those whose files are missing are taken anew; the card is filled and the game played anew, too.</summary>
    private IEnumerator LoadPhotographs(WeddingDanceSaveData dance)
    {
        var files = dance.photographs.m_ScreenShootList ?? [];
        yield return Load(files, m_SceneData.AddShootTexture, found =>
        {
            (dance.photographs.m_ScreenShootList, dance.photographs.gamePhotographs) = (found, []);
            (dance.card, dance.cardAfterGame, dance.game) = ([], [], "");
        });
        m_SceneData.kiss = m_SceneData.textureList?.ElementAtOrDefault(dance.photographs.m_ScreenShootList?.IndexOf(dance.photographs.kiss) ?? -1);
    }

    /// <summary>A routine. From then on each file that is still noted has its photograph, in the same place.</summary>
    /// <param name="forget">When files are missing: notes only those that it gets.</param>
    private IEnumerator Load(List<string> files, Action<Texture> add, Action<List<string>> forget)
    {
        var found = new List<string>();
        foreach (var name in files)
            yield return PhotographFile.Load(WeddingSceneData.GetLoadPath(name), photograph =>
            {
                add(photograph);
                found.Add(name);
            });
        if (found.Count < files.Count) TaskRecordModel.Change(() => forget(found));
    }
}
