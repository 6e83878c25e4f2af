using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>An alert that tells which of its buttons was pressed, by that button's text.</summary>
public sealed class SimpleAlertView : Component, IBackButtonOwner
{
    public const string TemplatePath = "native/SimpleAlertView";

    [Setting] public LumoTweenShowOrHide entity = null!;
    [Setting] public Text titleText = null!;
    [Setting] public Text messageText = null!;
    [Setting] public Text buttonText = null!;
    [Setting] public Text otherButtonText = null!;

    private Action<string>? onButtonClickEvent;
    private string clickedButtonText = "";

    public bool IsShowed => entity.IsShowed;

    /// <summary>One that has closed may wait for its next use, and must not keep the key.</summary>
    public bool IsBackButtonHeld => Object.ActiveInHierarchy;

    private bool OnlyOneButton => otherButtonText.Content.Length == 0;

    private SceneObject OtherButton => otherButtonText.GetInParents<LumoUINormalButton>()?.Object ?? otherButtonText.Object;

    /// <param name="otherButton">Empty for one button.</param>
    /// <param name="onClick">Gets the pressed button's text, when the alert is gone.</param>
    public static void Show(string title, string message, string button, string otherButton = "", Action<string>? onClick = null) =>
        LumoMainController.ShowPopup<SimpleAlertView>(TemplatePath)?.Fill(title, message, button, otherButton, onClick);

    public override void OnCreated()
    {
        buttonText.GetInParents<LumoUINormalButton>()?.OnClickEvent += _ => OnButtonClick();
        otherButtonText.GetInParents<LumoUINormalButton>()?.OnClickEvent += _ => OnOtherButtonClick();
    }

    private void Fill(string title, string message, string button, string otherButton, Action<string>? onClick)
    {
        (titleText.Content, messageText.Content, buttonText.Content, otherButtonText.Content) = (title, message, button, otherButton);
        onButtonClickEvent = onClick;
        OtherButton.SetActive(!OnlyOneButton);
        entity.Show();
    }

    public void OnButtonClick() => Close(buttonText);

    public void OnOtherButtonClick() => Close(otherButtonText);

    public void TriggerCloseButton()
    {
        if (OnlyOneButton) OnButtonClick();
        else OnOtherButtonClick();
    }

    private void Close(Text clicked)
    {
        if (!IsShowed) return;
        clickedButtonText = clicked.Content;
        entity.Hide(() =>
        {
            // Whatever its caller makes of the answer: unseen it must not lie over the game.
            Guard.Call(this, static v => v.onButtonClickEvent?.Invoke(v.clickedButtonText));
            if (Get<AppModalView>() is { } modal) modal.Close();
            else SceneObject.Destroy(Object);
        });
    }
}
