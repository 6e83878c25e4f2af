using System.Numerics;
using Engine;
using Zelvora.Contexts;

namespace Lumora.Content;

/// <summary>
/// Turns touches on a person's face into make-up. Give it a body with <see cref="Init"/>, then what the player picks; the scene tells it of
/// the painting finger by signals. <see cref="Clear"/> gives the body back.
/// </summary>
public class LumoMakeupControl : GameView
{
    private LumoMakeupControlExecutorBase? _executor;
    private LumoMakeupItemData? _item;
    private string _itemName = "";

    [Inject] public LumoMakeupPaintSignal makeupPaintSignal { get; set; } = null!;
    [Inject] public LumoMakeupPaintEndSignal makeupPaintEndSignal { get; set; } = null!;
    [Inject] public MakeupClearSignal makeupClearSignal { get; set; } = null!;
    [Inject] public ILumoMakeupData MakeupData { get; set; } = null!;

    public Dictionary<LumoMakeupPaintLayer, LumoMakeupControlExecutorBase> ControlExecutorDic { get; } = [];

    /// <summary>Hears what is being painted, such as "Lipstick_3", with every move of the finger.</summary>
    public Action<string>? OnPaintCallback { get; set; }

    protected override void AddListeners()
    {
        base.AddListeners();
        makeupPaintSignal.AddListener(OnPaint);
        makeupPaintEndSignal.AddListener(OnPaintEnd);
        makeupClearSignal.AddListener(OnClear);
    }

    protected override void RemoveListeners()
    {
        makeupPaintSignal.RemoveListener(OnPaint);
        makeupPaintEndSignal.RemoveListener(OnPaintEnd);
        makeupClearSignal.RemoveListener(OnClear);
        base.RemoveListeners();
    }

    /// <summary>Of categories that share a surface the first one says how it is painted.</summary>
    public virtual void Init(LumoRoleBody body)
    {
        foreach (var category in MakeupData.GetCategoryList())
            if (!ControlExecutorDic.ContainsKey(category.PaintLayer) && CreateExecutor(category, body) is { } executor) ControlExecutorDic.Add(category.PaintLayer, executor);
        _executor = null;
    }

    /// <returns>None when the body lacks the surface.</returns>
    protected virtual LumoMakeupControlExecutorBase? CreateExecutor(LumoMakeupCategoryData category, LumoRoleBody body)
    {
        var layer = category.PaintLayer;
        var part = layer switch
        {
            LumoMakeupPaintLayer.EyeLash => LumoRoleRendererID.Eyelash,
            LumoMakeupPaintLayer.EyeBrow => LumoRoleRendererID.EyeBrow,
            LumoMakeupPaintLayer.Eye => LumoRoleRendererID.EyeBall,
            _ => LumoRoleRendererID.Head,
        };
        if (body.GetRenderer(part) is not { } renderer) return null;
        var (surface, property, usesSecondPoints) = (renderer.Object, MakeupData.GetMaterialProperty(layer), layer == LumoMakeupPaintLayer.Head_Layer2);
        if (category.PaintData is not LumoMakeupCategoryPaintData_PaintTexture how) return new LumoMakeupControlChange(surface, property);
        var executor = how.paintBlendColor
            ? new LumoMakeupControlPaintBlendColor(surface, property, usesSecondPoints)
            : new LumoMakeupControlPaint(surface, property, usesSecondPoints);
        executor.PaintKit!.SetMixMode(layer == LumoMakeupPaintLayer.EyeLash ? QVPaintMode.NonMixOrigin : QVPaintMode.MixOrigin);
        return executor;
    }

    public void SetCategoryData(LumoMakeupCategoryData category)
    {
        (_item, _executor) = (null, ControlExecutorDic.GetValueOrDefault(category.PaintLayer));
        if (category.PaintData is LumoMakeupCategoryPaintData_PaintTexture how) _executor?.PaintKit?.SetCurrentCanvasLayer(how.paintLayerId);
    }

    public void SetItemData(LumoMakeupItemData item)
    {
        if (item == _item) return;
        (_item, _itemName) = (item, $"{item.Category}_{item.m_Index}");
        _executor?.OnCategoryItemChanged(item);
    }

    /// <summary>As the signal tells it: with effects, and heard by <see cref="OnPaintCallback"/>.</summary>
    public void OnPaint(Vector2 screen, LumoMakeupCategory category)
    {
        if (_executor is null || !_executor.OnPaint(screen)) return;
        PlayPaintEffect();
        if (_item is not null) OnPaintCallback?.Invoke(_itemName);
    }

    public void OnPaintEnd(LumoMakeupCategory category)
    {
        if (_executor is not null && _executor.OnPaintEnd()) PlayPaintEndEffect();
    }

    /// <summary>Paints, and nothing else.</summary>
    public void OnPaint(Vector2 screen) => _executor?.OnPaint(screen);

    /// <summary>Ends the stroke, and nothing else.</summary>
    public void OnPaintEnd(string name) => _executor?.OnPaintEnd();

    /// <summary>Takes off what the current surface shows; of painted ones the layer that is being painted.</summary>
    public virtual void OnClear(LumoMakeupCategory category)
    {
        if (category is LumoMakeupCategory.Eyebrow or LumoMakeupCategory.Eyecolor)
        {
            if (_executor is not LumoMakeupControlChange change) return;
            change.ResetTexture();
        }
        else if (_executor?.PaintKit is { } kit) kit.ResetCurrentLayer();
        else return;
        PlayFaceEffect();
    }

    public void Clear()
    {
        foreach (var executor in ControlExecutorDic.Values) executor.Clear();
        ControlExecutorDic.Clear();
        _executor = null;
    }

    /// <summary>For scenes: something was taken off.</summary>
    protected virtual void PlayFaceEffect() { }

    /// <summary>For scenes: the finger is painting.</summary>
    protected virtual void PlayPaintEffect() { }

    /// <summary>For scenes: a stroke has ended.</summary>
    protected virtual void PlayPaintEndEffect() { }
}
