using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// A thank-you card: one of twelve designs with places for photographs and a signature. The card owns what lies in its own places;
/// the card's editor lays its photographs over them instead, see <see cref="CardEditCardItem"/>.
/// </summary>
public sealed partial class CardMakerItem : Component
{
    private const double SlideSeconds = 0.3;
    private const float ShownX = 25, HiddenX = -200;

    /// <summary>In units of the card.</summary>
    private const float Near = 160;

    [Setting] public List<TextureImage> m_RawImageArray = [];
    [Setting] public List<Text> m_SignatureList = [];
    [Setting] public SingatureType m_SingatureType;

    /// <summary>The editor's photographs hang below it, under the paper flowers.</summary>
    [Setting] public SceneObject m_MaskRoot = null!;

    private Texture?[] m_TextureList = [];
    private Color[] m_DefaultColorList = [];
    private int m_ShootIndex, m_DeleteIndex = -1;

    /// <summary>The design, 1 to 12.</summary>
    public int CardIndex { get; private set; }

    public SceneObject MaskShowRoot => m_MaskRoot;

    /// <summary>Of the places, in their order.</summary>
    public List<Vector2> SizeList { get; private set; } = [];

    /// <inheritdoc cref="CardLayout.SizeFor"/>
    public Vector2 GetMaxSize { get; private set; }

    public CardTextureSaveData m_SaveData { get; private set; } = new();

    public int SlotCount => m_RawImageArray.Count;

    public bool IsFinished => GetNeedCount() == 0;

    /// <param name="cardIndex">1 to 12.</param>
    /// <param name="parent">The card lies in its middle.</param>
    public static CardMakerItem Create(int cardIndex, SceneObject? parent)
    {
        var card = LumoLoad.Instantiate<CardMakerItem>($"card/cardmaker_{cardIndex.Padded(3)}", parent, TransStayOption.Local)!;
        card.Init(cardIndex);
        return card;
    }

    public void Init(int cardIndex)
    {
        CardIndex = cardIndex;
        m_SaveData = new CardTextureSaveData { cardIndex = cardIndex };
        m_TextureList = new Texture?[SlotCount];
        InitSignature();
        InitRatioList();
    }

    public void InitSignature() => SetSingature("Best Forever", "mm.dd.yy");

    public void InitRatioList()
    {
        SizeList = m_RawImageArray.ConvertAll(static place => place.Rect.Size);
        m_DefaultColorList = [.. m_RawImageArray.Select(static place => place.Color)];
        GetMaxSize = CardLayout.SizeFor(SizeList);
    }

    /// <param name="name">A couple's names are joined by "-".</param>
    /// <param name="date">As it is to be read.</param>
    public void SetSingature(string name, string date)
    {
        var names = name.Split('-', 2);
        var both = string.Join(" & ", names);
        string[] lines = m_SingatureType switch
        {
            SingatureType.NameLeft => [$"{both}  {date}"],
            SingatureType.Up => [both, date],
            SingatureType.UpDown => names.Length == 2 ? [.. names, date] : ["Best", "Forever", date],
            _ => [],
        };
        for (var i = 0; i < lines.Length; i++) m_SignatureList[i].Content = lines[i];
    }

    /// <summary>The place under a point of the screen; -1 for none.</summary>
    /// <param name="camera">Which draws the card; none for the usual interface.</param>
    /// <param name="screenPoint">In pixels.</param>
    public int GetTouchIndex(Camera? camera, Vector2 screenPoint)
    {
        var point = ToWorld(camera, screenPoint);
        return m_RawImageArray.FindIndex(place => DistanceTo(place.Rect, point) == 0);
    }

    /// <summary>On the card, also a little beside a place: children let go early. -1 when none is near.</summary>
    /// <inheritdoc cref="GetTouchIndex"/>
    public int GetNearestIndex(Camera? camera, Vector2 screenPoint)
    {
        var point = ToWorld(camera, screenPoint);
        var nearest = Enumerable.Range(0, SlotCount).MinBy(i => DistanceTo(m_RawImageArray[i].Rect, point));
        return DistanceTo(Object.Rect!, point) == 0 && DistanceTo(m_RawImageArray[nearest].Rect, point) <= Near ? nearest : -1;
    }

    private static Vector3 ToWorld(Camera? camera, Vector2 screenPoint) =>
        camera?.ScreenToWorld(new Vector3(screenPoint, camera.NearPlane)) ?? InterfaceSpace.ToWorld(screenPoint);

    /// <summary>From its edge; 0 within it.</summary>
    private static float DistanceTo(InterfaceRect rect, Vector3 point)
    {
        var local = rect.Object.Transform.ToLocal(point);
        var flat = new Vector2(local.X, local.Y);
        return Vector2.Distance(flat, Vector2.Clamp(flat, rect.Min, rect.Max));
    }

    public void SetItemActive(int index, bool active) => m_RawImageArray[index].Object.SetActive(active);

    private bool IsSlot(int index) => index >= 0 && index < SlotCount;

    public bool GetTextureEnable(int index) => IsSlot(index) && m_TextureList[index] is not null;

    /// <summary>How many places are empty.</summary>
    public int GetNeedCount() => m_TextureList.Count(static photograph => photograph is null);

    public TextureImage? GetImage(int index) => IsSlot(index) ? m_RawImageArray[index] : null;

    /// <summary>The card takes the photograph and frees the one that lay there.</summary>
    public void SetSprite(int index, Texture? texture)
    {
        if (!IsSlot(index)) return;
        if (texture is null)
        {
            Log.Error($"SetSprite[{index}] = null");
            return;
        }
        if (m_TextureList[index] != texture) m_TextureList[index]?.Release();
        Show(index, texture);
    }

    /// <summary>The same, but what lay there is somebody else's. No photograph empties the place.</summary>
    public void SetTexture(int index, Texture? texture)
    {
        if (IsSlot(index)) Show(index, texture);
    }

    public void DeleteTexture(int index)
    {
        if (!GetTextureEnable(index)) return;
        m_TextureList[index]!.Release();
        Show(index, null);
    }

    private void Show(int index, Texture? texture)
    {
        m_TextureList[index] = texture;
        m_RawImageArray[index].ShowFilling(texture);
        m_RawImageArray[index].Color = texture is null ? m_DefaultColorList[index] : Color.White;
    }

    /// <summary>Where the next shot belongs: in the first empty place, or else over the one after the last shot.</summary>
    public int GetShootIndex()
    {
        var empty = Array.IndexOf(m_TextureList, null);
        return m_ShootIndex = empty >= 0 ? empty : (m_ShootIndex + 1) % SlotCount;
    }

    /// <summary>One photograph by chance won't be saved.</summary>
    public void DeleteRandomTexture()
    {
        if (SlotCount != 1) m_DeleteIndex = Chance.Next(0, SlotCount);
    }

    /// <summary>Slides in what the card hangs on.</summary>
    public void Show() => Tweens.MoveLocalX(Object.Parent!, ShownX, SlideSeconds);

    public IEnumerator Hide()
    {
        Tweens.MoveLocalX(Object.Parent!, HiddenX, SlideSeconds);
        yield return new WaitSeconds(SlideSeconds);
    }

    /// <summary>Frees the photographs in its places.</summary>
    public void ClearAssets()
    {
        if (m_TextureList.Length == 0) return;
        for (var i = 0; i < SlotCount; i++) DeleteTexture(i);
        m_ShootIndex = 0;
        Resources.ReleaseUnused();
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        ClearAssets();
    }
}
