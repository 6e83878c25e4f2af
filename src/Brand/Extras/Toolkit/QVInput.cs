namespace Lumora.App;

/// <summary>Keys for trying things out during development; players have none.</summary>
public static class QVInput
{
    public static bool GetKeyDown(int key) => QVTool.GetKeyDown(key);

    public static bool Test() => false;
}
