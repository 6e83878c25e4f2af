using System.Collections;
using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Wedding;

/// <summary>The photographs in a card's own places as files.</summary>
public sealed partial class CardMakerItem
{
    /// <summary>Notes the photographs at once; their files follow on another thread.</summary>
    public void SaveTexture()
    {
        m_SaveData.time = DateTime.Now;
        for (var i = 0; i < SlotCount; i++)
        {
            if (i == m_DeleteIndex || m_TextureList[i] is not { } photograph) continue;
            m_SaveData.list.Add(new CardTextureItemData { index = i, enable = true, path = PhotographFile.Save(photograph) });
        }
    }

    /// <summary>Notes everything for the wedding's result. A full disk costs photographs, never the wedding.</summary>
    public void SaveInto(WeddingResultData result)
    {
        Guard.Call(this, static c => c.SaveTexture());
        result.cardData = m_SaveData;
    }

    /// <summary>Fills empty places with the photographs that another card has saved.</summary>
    public IEnumerator LoadTexture(CardTextureSaveData? loadData)
    {
        foreach (var photograph in loadData?.list ?? [])
            if (photograph.enable && IsSlot(photograph.index) && !GetTextureEnable(photograph.index)) yield return Load(photograph.index, photograph.index, photograph.path);
    }

    /// <summary>Fills empty places with the photographs of a wedding, each in the place of its number; one without a name leaves it empty.</summary>
    public IEnumerator LoadTexture(WeddingShootSaveData? loadData)
    {
        var names = loadData?.m_ScreenShootList ?? [];
        for (var i = 0; i < Math.Min(names.Count, SlotCount); i++)
            if (names[i].Length > 0 && !GetTextureEnable(i)) yield return Load(i, i + 1, names[i]);
    }

    /// <param name="index">Of the place.</param>
    /// <param name="number">What the log calls the photograph.</param>
    /// <param name="name">Of its file.</param>
    private IEnumerator Load(int index, int number, string name)
    {
        var address = WeddingFiles.AddressOf(WeddingFiles.Photographs, name);
        QVDebug.Log($"start_{number} = {address}");
        yield return PhotographFile.Load(address, photograph => SetSprite(index, photograph));
        var outcome = GetTextureEnable(index) ? "end" : File.Exists(WeddingFiles.PathOf(WeddingFiles.Photographs, name)) ? "null" : "error";
        QVDebug.Log($"{outcome}_{number} = {address}");
        yield return EndOfFrame.Wait;
    }
}
