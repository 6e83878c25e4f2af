/*
 * Fills the dialog's fixed containers from one data object and wires each button to close the
 * modal. AppModalHandle calls SetData before it opens the view, and Close hands over to the
 * AppModalView on the same object. SetData may run again on one instance, so it clears the earlier
 * picture and buttons before it adds new ones.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Scenes;

namespace Zelvora.Contexts;

/// <summary>The one message box of the game; builds itself from a <see cref="GeneralDialogData"/>. It leaves the back key alone.</summary>
public sealed class GeneralDialogView : BaseModalView, IModalDataReceiver<GeneralDialogData>
{
    private readonly IAssetManager _assetManager = IContextApplication.Instance!.AssetManager;
    private AppModalView _appModal = null!;

    [Setting] public SceneObject closeBtn = null!;
    [Setting] public SceneObject titleContainer = null!;
    [Setting] public SceneObject messageContainer = null!;
    [Setting] public SceneObject imageContainer = null!;
    [Setting] public SceneObject buttonsContainer = null!;

    /// <summary>Parent of the buttons.</summary>
    [Setting] public SceneObject buttonsLayeout = null!;

    /// <summary>Path of the template of one button.</summary>
    [Setting] public string buttonTemplate = "";

    public override void OnCreated()
    {
        // Fetched before the base runs its own creation step, so that whatever this sets off can
        // already close the dialog.
        _appModal = Get<AppModalView>()!;
        base.OnCreated();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        closeBtn.Get<Button>()!.Clicked += OnCloseClick;
    }

    public override void SubscribeToBackButtonEvent() { }

    public override void UnSubscribeFromBackButtonEvent() { }

    public void Close() => _appModal.Close();

    public void OnCloseClick() => Close();

    public void SetData(GeneralDialogData data)
    {
        closeBtn.SetActive(data.hasCloseButton);
        ShowText(titleContainer, data.title);
        ShowText(messageContainer, data.message);
        InsertImage(data.imageTemplatePath);
        Clear(buttonsLayeout);
        foreach (var button in data.buttons) AddButton(button);
        // An empty list hides the whole container; the list itself must not be null.
        buttonsContainer.SetActive(data.buttons.Count > 0);
    }

    private void InsertImage(string? path)
    {
        Clear(imageContainer);
        // No path means a dialog without a picture and stays silent; a path that yields no
        // template hides the container too, but logs a warning.
        var image = path is { Length: > 0 } ? _assetManager.GetResource<SceneObject>(path) : null;
        imageContainer.SetActive(image is not null);
        if (image is not null) SceneObject.Instantiate(image, imageContainer);
        else if (path is { Length: > 0 }) CoreLogger.LogWarning("GeneralDialogController", $"InsertImage template {path} not found");
    }

    private static void ShowText(SceneObject container, string? text)
    {
        container.SetActive(text is { Length: > 0 });
        // The search includes inactive objects because the container may just have been hidden for
        // an empty text.
        container.GetInChildren<Text>(includeInactive: true)!.Content = text ?? "";
    }

    private static void Clear(SceneObject container)
    {
        // From the last child down, so the remaining indexes hold whether or not a destroyed child
        // leaves the list at once.
        for (var i = container.ChildCount - 1; i >= 0; i--) SceneObject.Destroy(container.Child(i));
    }

    private void AddButton(BasicDialogButtonData data)
    {
        var made = SceneObject.Instantiate(_assetManager.GetResource<SceneObject>(buttonTemplate)!, buttonsLayeout);
        made.GetInChildren<Text>(includeInactive: true)?.Content = data.caption;
        made.Get<Button>()!.Clicked += () =>
        {
            // A second tap while the dialog closes is none.
            if (_appModal.State == AppModalView.States.Closing) return;
            // Dispatch runs while the dialog is still up; if it throws, the dialog closes all the
            // same.
            try
            {
                data.Dispatch();
            }
            finally
            {
                Close();
            }
        };
    }
}
