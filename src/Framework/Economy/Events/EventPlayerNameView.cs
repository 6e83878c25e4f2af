using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Economy;

/// <summary>Takes the player's name and registers him for the running event.</summary>
public sealed class EventPlayerNameView : MainView
{
    private const int TooLong = 100;

    [Setting] public TextInput nameTextInput = null!;

    [Inject] public EventSystemService eventSystemService = null!;
    [Inject] public NetworkCheck networkCheck = null!;
    [Inject] public SocialStateModel socialStateModel = null!;

    private EventConfigData? _availableEventData;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (IsJoined) _availableEventData = eventSystemService.GetAvailableEvents().FirstOrDefault();
    }

    /// <summary>For the button that confirms. Nothing happens without a connection, an event or a fitting name.</summary>
    public void OnClick()
    {
        var name = nameTextInput.Value;
        if (_availableEventData is null || !networkCheck.HasInternetConnection() || name is "" or " " || name.Length >= TooLong) return;
        socialStateModel.SetPlayerName(name);
        eventSystemService.RegisterToEvent(_availableEventData.id);
    }
}
