namespace Engine;

/// <summary>One failing component must not stop the frame: its error is logged and everybody else goes on.</summary>
internal static class Guard
{
    public static void Call<T>(T target, Action<T> call)
    {
        try
        {
            call(target);
        }
        catch (Exception e)
        {
            Log.Exception(e, target);
        }
    }
}
