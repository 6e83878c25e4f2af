namespace Engine;

/// <summary>One failing component must not stop the frame: its error is logged and everybody else goes on.</summary>
public static class Guard
{
    /// <summary>False when the call failed.</summary>
    public static bool Call<T>(T target, Action<T> call)
    {
        try
        {
            call(target);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, target);
            return false;
        }
    }
}
