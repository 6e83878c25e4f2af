/*
 * Lists its activated toggles for Toggle.Set, which asks HasOtherOn before one goes off and calls
 * SwitchOthersOff after one goes on.
 */
namespace Engine;

/// <summary>Keeps at most one of its active toggles on.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> _toggles = [];

    [Setting] public bool AllowsAllOff { get; set; }

    public Toggle? FirstOn => _toggles.Find(static t => t.IsOn);

    /// <summary>Also where the group doesn't allow a player to do so.</summary>
    public void SwitchAllOff()
    {
        // Raised for the time of the loop, or the last toggle on would refuse to go off in
        // Toggle.Set.
        var allowed = AllowsAllOff;
        AllowsAllOff = true;
        foreach (var toggle in _toggles.ToArray()) toggle.IsOn = false;
        AllowsAllOff = allowed;
    }

    internal bool HasOtherOn(Toggle toggle)
    {
        foreach (var other in _toggles)
            if (other != toggle && other.IsOn) return true;
        return false;
    }

    internal void Add(Toggle toggle)
    {
        if (_toggles.Contains(toggle)) return;
        _toggles.Add(toggle);
        // A newcomer that is on wins over the one that was on before.
        if (toggle.IsOn) SwitchOthersOff(toggle, true);
    }

    internal void Remove(Toggle toggle) => _toggles.Remove(toggle);

    internal void SwitchOthersOff(Toggle chosen, bool tell)
    {
        // A copy, since a Changed handler may add or remove toggles during the loop.
        foreach (var toggle in _toggles.ToArray())
        {
            if (toggle == chosen) continue;
            if (tell) toggle.IsOn = false;
            else toggle.SetSilently(false);
        }
    }
}
