using System.Collections;
using System.Globalization;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>A card in the album: its small picture, its number, and how the wedding was.</summary>
public sealed class AlbumItem : Component
{
    [Setting] public TextureImage _mainImage = null!;
    [Setting] public Image _evaluateTip = null!;
    [Setting] public LumoUINormalButton _cardButton = null!;
    [Setting] public Text _itemIndex = null!;
    [Setting] public Text m_ResultText = null!;

    /// <summary>Holds the card; its colour changes from card to card.</summary>
    [Setting] public Image tape = null!;
    [Setting] public List<Sprite> tapes = [];

    private CardItemData? _data;

    /// <summary>It was touched; with the object that shows it.</summary>
    public Action<CardItemData, SceneObject>? OnClickEvent { get; set; }

    public static AlbumItem CreateItem(CardItemData data, SceneObject parent, int index)
    {
        var item = LumoLoad.Instantiate<AlbumItem>("Albumitem", parent)!;
        item.SetData(data);
        item.SetIndex(index);
        return item;
    }

    public void SetData(CardItemData data)
    {
        _data = data;
        LoadIfMissing();
        SetEvaluate();
        _cardButton.OnClickEvent += OnItemClick;
    }

    /// <summary>Another pop-up may have covered the album before the picture was read.</summary>
    public override void OnActivated()
    {
        base.OnActivated();
        LoadIfMissing();
    }

    private void LoadIfMissing()
    {
        if (_data is not null && _mainImage.Source is null) StartRoutine(LoadSaveImage(_data.GetLoadPath()));
    }

    public void SetIndex(int index)
    {
        _itemIndex.Content = index.ToString(CultureInfo.InvariantCulture);
        tape.Sprite = tapes[index % tapes.Count];
    }

    public void SetEvaluate()
    {
        if (_data is null || !Enum.IsDefined(_data.result)) return;
        _evaluateTip.Sprite = Resources.Load<Sprite>(_data.result.IconPath());
        m_ResultText.Content = LumoLocalization.Get(_data.result.TextKey());
    }

    private void OnItemClick(LumoUINormalButton button) => OnClickEvent?.Invoke(_data!, Object);

    /// <summary>A card without its file stays an empty print.</summary>
    public IEnumerator LoadSaveImage(string url) => PhotographFile.Load(url, _mainImage.ShowFilling);

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        _mainImage.Clear();
    }
}
