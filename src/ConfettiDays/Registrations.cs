using Game;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.Debugging;

namespace ConfettiDays;

/// <summary>Makes everything known that the game loads by name: scenes in the order of their build index, templates, settings.</summary>
public static class Registrations
{
    public static void Run()
    {
        FrameworkTemplates.Register();
        DebugTemplates.Register();
        BrandTemplates.Register();
        GameTemplates.Register();
    }
}
