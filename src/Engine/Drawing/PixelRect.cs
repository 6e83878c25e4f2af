namespace Engine;

public readonly record struct PixelRect(int X, int Y, int Width, int Height);
