namespace Zelvora.Kernel;

public static class ObjectExtensions
{
    /// <summary>Anything to calculate with; no characters.</summary>
    public static bool IsNumber(this object? value) =>
        value is sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal;
}
