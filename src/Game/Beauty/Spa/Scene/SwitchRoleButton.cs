using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Beauty;

/// <summary>The face of the bride or the groom: whoever is touched is treated next.</summary>
public sealed class SwitchRoleButton : LumoUINormalButton
{
    [Setting] public float _NormalPosY;
    [Setting] public float _SelectPosY;
    [Setting] public bool _targetIsGirl;
    [Setting] public Image _iconSceneObject = null!;
    [Setting] public Image _tableImage = null!;
    [Setting] public Sprite _normalTable = null!;
    [Setting] public Sprite _selectTable = null!;

    /// <summary>Who it is; may be absent.</summary>
    [Setting] public Text? _genderTip;
    [Setting] public Color _normalColor = Color.White;
    [Setting] public Color _selectColor = Color.White;
    [Setting] public float _animTime = 0.3f;

    [Inject] public SelectRoleSignal SelectRoleSignal { get; set; } = null!;
    [Inject] public SpaNextSignal SpaNextSignal { get; set; } = null!;

    private bool _isSelect;

    /// <summary>Portraits, when the selected one differs.</summary>
    public Sprite? _normalSprite, _selectSprite;

    public bool IsSelect
    {
        get => _isSelect;
        set
        {
            _isSelect = value;
            Tweens.Cancel(_iconSceneObject.Object);
            _iconSceneObject.Transform.LocalScale = Vector3.One;
            Tweens.MoveLocalY(Object, value ? _SelectPosY : _NormalPosY, _animTime);
            _iconSceneObject.Sprite = (value ? _selectSprite : _normalSprite) ?? _iconSceneObject.Sprite;
            _tableImage.Sprite = value ? _selectTable : _normalTable;
            if (_genderTip is not null) _genderTip.Color = value ? _selectColor : _normalColor;
        }
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(SelectRoleSignal, OnSelectRole);
        // Once the bar has written the step down.
        Listen(SpaNextSignal, _ => Tweens.Call(0, CallForCare, this));
    }

    /// <summary>The other one has had every treatment: this face beats until it is touched.</summary>
    private void CallForCare()
    {
        if (IsSelect || SpaData.Instance.Of(_targetIsGirl).Character.IsFinished || !SpaData.CharacterControl.IsFinished) return;
        Tweens.Cancel(_iconSceneObject.Object);
        Tweens.Scale(_iconSceneObject.Object, new Vector3(1.18f), 0.5).With(Ease.InOutSine).PingPong();
    }

    protected override void OnClick()
    {
        if (!IsSelect) SelectRoleSignal.Dispatch(_targetIsGirl);
    }

    private void OnSelectRole(bool isGirl) => IsSelect = isGirl == _targetIsGirl;
}
