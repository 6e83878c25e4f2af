using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Lumora.App;

/// <summary>
/// Lets the back key close the <see cref="IBackButtonOwner"/> on its object. Who begins to listen last is asked first, so the moment of
/// beginning decides who comes before whom.
/// </summary>
public sealed class BackButtonListenHelper : GameView, IBackButtonListener
{
    public enum ListenStartPoint
    {
        /// <summary>When it joins its context.</summary>
        OnRegister,

        /// <summary>In its first frame.</summary>
        OnStart,

        /// <summary>At the end of that frame; so it is asked before all that came with it.</summary>
        AfterStart,
    }

    private IBackButtonOwner? _owner;

    [Setting] public ListenStartPoint _listenStartPoint { get; set; }

    [Inject] public IBackButtonService BackButtonService { get; set; } = null!;

    public bool _isListening { get; private set; }

    public IBackButtonOwner? Owner => Alive(_owner) ? _owner : _owner = Get<IBackButtonOwner>();

    public bool IsBackButtonHeld => Owner?.IsBackButtonHeld ?? false;

    protected override void AddListeners()
    {
        base.AddListeners();
        RegisterListener(ListenStartPoint.OnRegister);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        RegisterListener(ListenStartPoint.OnStart);
        StartRoutine(LumoWait.WaitForFrame(1, () => RegisterListener(ListenStartPoint.AfterStart)));
    }

    /// <summary>Begins to listen if this is the moment that was set.</summary>
    public void RegisterListener(ListenStartPoint startPoint)
    {
        if (_isListening || !IsJoined || startPoint != _listenStartPoint) return;
        BackButtonService.AddListener(this);
        _isListening = true;
    }

    public void UnRegisterListener()
    {
        if (_isListening) BackButtonService.RemoveListener(this);
        _isListening = false;
    }

    protected override void RemoveListeners()
    {
        UnRegisterListener();
        base.RemoveListeners();
    }

    public void TriggerCloseButton()
    {
        if (Owner is { IsShowed: true } owner) owner.TriggerCloseButton();
    }

    public bool HandleBackButtonPress()
    {
        if (!IsBackButtonHeld) return false;
        TriggerCloseButton();
        return true;
    }
}
