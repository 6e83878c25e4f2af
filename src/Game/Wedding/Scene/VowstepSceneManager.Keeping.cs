using System.Collections;
using Engine;
using Game.Jobs;

namespace Game.Wedding;

/// <summary>What was danced and photographed is stored at once, so that a wedding whose program was killed goes on after its dance.</summary>
public sealed partial class VowstepSceneManager
{
    private void KeepDance()
    {
        if (m_SaveData.danced is not null || m_SceneData.danceStepList.Count == 0) return;
        TaskRecordModel.Change(() => m_SaveData.danced = new WeddingDanceSaveData
        {
            style = (int)m_SceneData.stepType,
            dancerIndex = m_SceneData.dancerIndex,
            moves = m_SceneData.danceStepList.ConvertAll(static m => m.index),
        });
        KeepPhotographs();
    }

    /// <summary>Those that are new.</summary>
    private void KeepPhotographs()
    {
        if (m_SaveData.danced is not { photographs: var kept } || m_SceneData.textureList is not { } taken) return;
        TaskRecordModel.Change(() =>
        {
            foreach (var photograph in taken.Skip(kept.m_ScreenShootList?.Count ?? 0)) kept.AddShootPath(PhotographFile.Save(photograph));
        });
    }

    /// <summary>A routine behind the curtain: everybody stands where the dance has ended, and its photographs are there again.</summary>
    private IEnumerator ReturnAfter(WeddingDanceSaveData danced)
    {
        (m_SceneData.stepType, m_SceneData.dancerIndex) = ((WeddingStepType)danced.style, danced.dancerIndex);
        m_SceneData.SetStepData(danced.moves.ConvertAll(index => new ContestStepData { type = m_SceneData.stepType, index = index }));
        venue.ShowNight();
        m_RoleControl.Speed = 1;
        TakeTheFloor();
        m_RoleControl.Stop();
        m_CameraControl.MoveDefault();
        yield return LoadPhotographs(danced);
    }

    /// <summary>Those whose files are missing are taken anew, and the card is filled anew, too.</summary>
    private IEnumerator LoadPhotographs(WeddingDanceSaveData danced)
    {
        var found = new List<string>();
        foreach (var name in danced.photographs.m_ScreenShootList ?? [])
        {
            yield return PhotographFile.Load(WeddingSceneData.GetLoadPath(name), photograph =>
            {
                m_SceneData.AddShootTexture(photograph);
                found.Add(name);
            });
        }
        if (found.Count == (danced.photographs.m_ScreenShootList?.Count ?? 0)) yield break;
        TaskRecordModel.Change(() => (danced.photographs.m_ScreenShootList, danced.card, danced.game) = (found, [], ""));
    }
}
