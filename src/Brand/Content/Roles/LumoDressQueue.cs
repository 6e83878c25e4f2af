using Engine;

namespace Lumora.Content;

/// <summary>
/// Changes of one person's clothes, one after another: none is lost, and each is answered, also when a model can't be had. What an
/// answer asks for in turn comes before everything that waits already, so that what belongs together stays together.
/// </summary>
public sealed class LumoDressQueue
{
    private readonly LumoRoleDress _dress;
    private readonly List<Action> _waiting = [];

    /// <summary>While a change or an answer runs: where its own requests go. Otherwise -1.</summary>
    private int _front = -1;

    /// <summary>The person is gone: nothing changes any more, but whoever asks is answered.</summary>
    private bool _isClosed;

    internal LumoDressQueue(LumoRoleDress dress)
    {
        _dress = dress;
        dress.BecameFree += Run;
    }

    /// <summary>Puts things on; what covers the same regions comes off.</summary>
    /// <param name="itemIds">Of two that conflict the later one wins.</param>
    /// <param name="answer">Gets what is worn of them, then what had to go on with them.</param>
    public void Wear(IReadOnlyList<string> itemIds, Action<List<LumoDressItemModelSet>>? answer = null) =>
        Ask(() =>
        {
            if (_isClosed) answer?.Invoke([]);
            else _dress.AddDressItem(itemIds, sets => Within(() => answer?.Invoke(sets)));
        });

    /// <summary>Takes things off; regions that must not be bare get what was there before.</summary>
    public void TakeOff(IReadOnlyList<string> itemIds, Action? answer = null) =>
        Ask(() =>
        {
            if (_isClosed) answer?.Invoke();
            else _dress.RemoveDressItem(itemIds, () => Within(() => answer?.Invoke()));
        });

    /// <summary>Runs this when everything that was asked for before is done.</summary>
    public void Ask(Action change)
    {
        if (_front < 0 || _dress.DressIsLoading) _waiting.Add(change);
        else _waiting.Insert(_front++, change);
        Run();
    }

    internal void Close()
    {
        _isClosed = true;
        Run();
    }

    private void Run()
    {
        while (_front < 0 && _waiting.Count > 0 && (_isClosed || !_dress.DressIsLoading))
        {
            var change = _waiting[0];
            _waiting.RemoveAt(0);
            Within(change);
        }
    }

    private void Within(Action step)
    {
        var isOuter = _front < 0;
        if (isOuter) _front = 0;
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Exception(e, _dress);
        }
        if (isOuter) _front = -1;
    }
}
