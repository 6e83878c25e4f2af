namespace Lumora.Content;

/// <summary>
/// Somebody whom a scene has borrowed: disposing gives them back as they were taken (see <see cref="LumoRoleState"/>). Loans nest: a game
/// beside the wedding gives people back to the wedding. If the wedding ends first, the game gives them back to whoever lent them to it.
/// </summary>
public sealed class LumoRoleLoan : IDisposable
{
    private LumoRoleState _before;

    internal LumoRoleLoan(LumoRoleEntity person)
    {
        (Person, _before) = (person, new LumoRoleState(person));
        person.Loans.Add(this);
    }

    public LumoRoleEntity Person { get; }

    public bool IsOver => !Person.Loans.Contains(this);

    public void Dispose()
    {
        var index = Person.Loans.IndexOf(this);
        if (index < 0) return;
        Person.Loans.RemoveAt(index);
        if (index < Person.Loans.Count) Person.Loans[index]._before = _before;
        else if (Alive(Person)) _before.Restore();
    }
}
