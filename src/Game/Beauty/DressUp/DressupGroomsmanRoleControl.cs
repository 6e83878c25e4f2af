/*
 * Makes a girl and a boy from their basic role configs and hangs them below their own roots. Both
 * properties are null until InitCharacter has run.
 */
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>For scenes that need two people of no job, in their basic clothes.</summary>
public sealed class DressupGroomsmanRoleControl : GameView
{
    [Setting] public SceneObject _girlRoot = null!;
    [Setting] public SceneObject _boyRoot = null!;

    [Inject] public LumoRoleControl RoleControl { get; set; } = null!;

    public LumoRoleEntity? BridesmaidPlayer { get; private set; }

    public LumoRoleEntity? GroomsmanPlayer { get; private set; }

    public void InitCharacter() =>
        (BridesmaidPlayer, GroomsmanPlayer) = (Make(GameRoleID.Girl, _girlRoot), Make(GameRoleID.Boy, _boyRoot));

    private LumoRoleEntity? Make(GameRoleID id, SceneObject root)
    {
        var role = GameGlobalData.GetRoleConfigID(id)!;
        // No person may come of this; the null is then handed on, so whoever reads the properties
        // has to check them.
        var person = RoleControl.CreateTempRole(role, role, null);
        if (person is not null) LumoLoad.SetParent(person.Object, root, TransStayOption.Local);
        return person;
    }
}
