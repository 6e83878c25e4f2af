using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>The player types a name, above the ranking.</summary>
public sealed class RoleNameSetPopupView : LumoGenericPopupBase
{
    [Setting] public TextInput inputFieldName = null!;

    [Setting] public LumoUINormalButton saveButton = null!;

    /// <summary>Covers the save button while nothing is typed.</summary>
    [Setting] public SceneObject vButtonGrey = null!;

    /// <summary>Leads out without a name.</summary>
    [Setting] public SceneObject closeButton = null!;

    [Inject] public RoleNameUpdateSignal NameUpdateSingal { get; set; } = null!;
    [Inject] public GameRoleStateModel RoleStateModel { get; set; } = null!;

    /// <summary>How far the card rises from a keyboard on the screen.</summary>
    private const float TypingHeight = 80;

    private bool _takesLetters, _isFocused;

    public static void Create() => LumoMainController.Instance.popManager.Add(
        new AppModalHandle("nameEdittPopup", IModalMaskType.NonMasked), isOverriding: true, isStacking: true);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        var name = RoleStateModel.MainRoleName;
        inputFieldName.Changed += _ => ShowButton();
        inputFieldName.Entered += _ => saveButton.Tap();
        inputFieldName.Value = name == GameRoleStateModel.NoName ? "" : name;
        ShowButton();
        // Who can't write yet finds the way out.
        Object.Add<NextStepGuide>(g => g.Next = () => vButtonGrey.ActiveSelf ? closeButton : saveButton.Object);
    }

    protected override void OnShowFinished() => _takesLetters = true;

    /// <summary>There is nothing else to type into: a click on the picture or the paper doesn't end it.</summary>
    public override void OnFrame()
    {
        if (_takesLetters && !inputFieldName.IsFocused) inputFieldName.Focus();
        if (inputFieldName.IsFocused == _isFocused) return;
        _isFocused = !_isFocused;
        Tweens.MoveAnchored(m_ScaleParent, new Vector2(0, _isFocused ? TypingHeight : 0), 0.2);
    }

    private void ShowButton()
    {
        var isEmpty = string.IsNullOrWhiteSpace(inputFieldName.Value);
        vButtonGrey.SetActive(isEmpty);
        saveButton.handleClick = !isEmpty;
    }

    protected override bool OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName is not ("saveName" or "editName_close")) return false;
        if (buttonName == "saveName") SaveName(inputFieldName.Value.Trim());
        _takesLetters = false;
        CloseBtnClick();
        return true;
    }

    private void SaveName(string name)
    {
        RoleStateModel.MainRoleName = name;
        RoleStateModel.PublicSave();
        NameUpdateSingal.Dispatch(name);
    }
}
