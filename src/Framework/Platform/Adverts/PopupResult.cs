using Zelvora.Contexts;

namespace Zelvora.Platform;

/// <summary>How a pop-up over the game has ended, with what it brought.</summary>
public readonly record struct PopupResult(PopupEndResult Result, object? Payload = null)
{
    public static explicit operator PopupResult(PopupEndResult result) => new(result);
}

public enum PopupEndResult
{
    Unknown = 0,
    Fail = 1,
    ContentConsumed = 2,
    Close = 3,
    NoContent = 4,
}

/// <summary>Gets the pop-up of a moment when it is shown.</summary>
public delegate void PopupHandleReceiver(IModalHandle handle);

/// <summary>Gets it again with how it ended.</summary>
public delegate void PopupResultHandler(IModalHandle handle, PopupResult result);
