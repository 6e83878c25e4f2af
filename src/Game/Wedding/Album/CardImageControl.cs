using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>A card of the album, large. It grows out of its place in the book and goes back there.</summary>
public sealed class CardImageControl : GameView
{
    private const double AnswerSeconds = 2.2;

    [Setting] public LumoUINormalButton _closeButton = null!;

    /// <summary>Beside the card.</summary>
    [Setting] public LumoUINormalButton _closebg = null!;
    [Setting] public SceneObject _mask = null!;
    [Setting] public SceneObject _manPanel = null!;
    [Setting] public TextureImage _mainImage = null!;
    [Setting] public float _animtime = 0.4f;

    /// <summary>Puts a copy among the user's own pictures.</summary>
    [Setting] public LumoUINormalButton copyButton = null!;

    /// <summary>Whether that went well.</summary>
    [Setting] public Image answer = null!;

    [Inject] public SaveImageSignal SaveImageSignal { get; set; } = null!;

    private CardItemData _data = null!;
    private Vector3 _originPos;

    /// <summary>The card's own file. Until it is read, the small print from the book stands in.</summary>
    private Texture? _card;
    private bool _isCopying;

    public bool ShowCard { get; private set; }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _closeButton.OnClickEvent += OnCloseButtonClick;
        _closebg.OnClickEvent += OnCloseButtonClick;
        copyButton.OnClickEvent += _ => StartRoutine(Copy(_data));
    }

    private void OnCloseButtonClick(LumoUINormalButton button) => Close();

    /// <param name="data">The card.</param>
    /// <param name="target">It grows out of this.</param>
    public void Show(CardItemData data, SceneObject target)
    {
        if (ShowCard) return;
        (ShowCard, _data, _originPos) = (true, data, target.Transform.Position);
        StartRoutine(Open(target.GetInChildren<TextureImage>()?.Source));
    }

    private IEnumerator Open(Texture? print)
    {
        using var opening = LumoMainController.BlockTouch(this);
        _mask.SetActive(true);
        _manPanel.SetActive(true);
        answer.Object.SetActive(false);
        _manPanel.Transform.LocalScale = Vector3.Zero;
        _manPanel.Transform.Position = _originPos;
        copyButton.Object.SetActive(false);
        _mainImage.ShowFilling(print);
        LumoAudio.PlaySound(GameAudioId.photo_zoom_106);
        Tweens.Scale(_manPanel, Vector3.One, _animtime).With(Ease.OutCubic).IgnoringTimeScale();
        Tweens.MoveLocal(_manPanel, Vector3.Zero, _animtime).With(Ease.OutCubic).IgnoringTimeScale();
        yield return new WaitRealSeconds(_animtime);
        yield return LoadCard();
    }

    private IEnumerator LoadCard()
    {
        using var loading = LumoMainController.BlockTouch(this);
        yield return LoadSaveImage(_data.GetCardPath());
        copyButton.Object.SetActive(_card is not null);
    }

    /// <summary>Another pop-up may have covered the album before the card was read.</summary>
    public override void OnActivated()
    {
        base.OnActivated();
        if (ShowCard && _card is null) StartRoutine(LoadCard());
    }

    public IEnumerator LoadSaveImage(string url) => PhotographFile.Load(url, picture =>
    {
        _card = picture;
        _mainImage.ShowFilling(picture);
    });

    public void Close()
    {
        if (!ShowCard) return;
        ShowCard = false;
        StartRoutine(Shrink());
    }

    private IEnumerator Shrink()
    {
        using var closing = LumoMainController.BlockTouch(this);
        try
        {
            Tweens.Scale(_manPanel, Vector3.Zero, _animtime).With(Ease.InCubic).IgnoringTimeScale();
            Tweens.Move(_manPanel, _originPos, _animtime).With(Ease.InCubic).IgnoringTimeScale();
            yield return new WaitRealSeconds(_animtime);
        }
        finally
        {
            // Another pop-up that covers the album ends this, and nobody could put the card away any more.
            _manPanel.SetActive(false);
            _mask.SetActive(false);
            DisPoseTexture();
        }
    }

    public void DisPoseTexture()
    {
        _card?.Release();
        _card = null;
        _mainImage.ShowFilling(null);
    }

    /// <summary>
    /// The album keeps its own file: only a copy of it is given away, one for each card, under a name that tells when it was made.
    /// </summary>
    private IEnumerator Copy(CardItemData data)
    {
        if (_isCopying || answer.Object.ActiveSelf) yield break;
        var time = data.time.ToLocalTime().ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture);
        var name = $"{Host.Settings.ProductName} {time}.png".Trim();
        if (File.Exists(Path.Combine(Host.Settings.PicturesFolder, name)))
        {
            ShowAnswer(isSaved: true);
            yield break;
        }
        bool? isSaved = null;
        _isCopying = true;
        try
        {
            var source = WeddingFiles.PathOf(WeddingFiles.Cards, data.cardPath);
            var copy = Path.Combine(Host.Settings.CacheFolder, name);
            var copying = FileWork.Do(() => SafeFile.Write(copy, File.ReadAllBytes(source)));
            yield return new WaitUntil(() => copying.IsCompleted);
            if (copying.IsCompletedSuccessfully) SaveImageSignal.Dispatch(copy, outcome => isSaved = outcome);
            else isSaved = false;
            yield return new WaitUntil(() => isSaved is not null);
        }
        finally
        {
            // The device may ask whether it is allowed, in a pop-up that covers the album and ends this.
            _isCopying = false;
        }
        ShowAnswer(isSaved!.Value);
    }

    private void ShowAnswer(bool isSaved)
    {
        answer.Sprite = Resources.Load<Sprite>(isSaved ? "ask/photo-saved" : "ask/photo-failed");
        LumoAudio.PlaySound(isSaved ? GameAudioId.success_3 : GameAudioId.general_button);
        var picture = answer.Object;
        Tweens.Cancel(picture);
        picture.SetActive(true);
        picture.Transform.LocalScale = Vector3.Zero;
        Tweens.Scale(picture, Vector3.One, 0.5).With(Ease.OutElastic);
        Tweens.Scale(picture, Vector3.Zero, 0.25).With(Ease.InBack).After(AnswerSeconds).OnComplete(() => picture.SetActive(false));
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        DisPoseTexture();
    }
}
