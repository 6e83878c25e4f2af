using System.Globalization;
using System.Numerics;

namespace Viewer;

/// <summary>NAME [--size 1366x768] [--frames N] [--tap X,Y@FRAME] [--drag X,Y-X,Y@FRAME] [--out FILE.png]; points count from the picture's upper left corner.</summary>
internal sealed record ViewerOptions
{
    public string Name { get; private set; } = "";
    public int Width { get; private set; } = 1366;
    public int Height { get; private set; } = 768;

    /// <summary>0 in a window: until it is closed.</summary>
    public int Frames { get; private set; }
    public string Out { get; private set; } = "";
    public List<Gesture> Gestures { get; } = [];

    public static ViewerOptions? Read(string[] words)
    {
        var options = new ViewerOptions();
        try
        {
            for (var i = 0; i < words.Length; i++)
            {
                if (!words[i].StartsWith("--", StringComparison.Ordinal)) options.Name = words[i];
                else options.Take(words[i], words[++i]);
            }
        }
        catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException)
        {
            return null;
        }
        if (options.Out.Length > 0 && options.Frames == 0) options.Frames = 60;
        return options.Name.Length == 0 ? null : options;
    }

    private void Take(string option, string value)
    {
        switch (option)
        {
            case "--size": (Width, Height) = (Number(value.Split('x')[0]), Number(value.Split('x')[1])); break;
            case "--frames": Frames = Number(value); break;
            case "--out": Out = value; break;
            case "--tap": Gestures.Add(ReadGesture(value, 3)); break;
            case "--drag": Gestures.Add(ReadGesture(value, 20)); break;
            default: throw new ArgumentException(option);
        }
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static Gesture ReadGesture(string text, int length)
    {
        var (points, start) = (text.Split('@')[0].Split('-'), Number(text.Split('@')[1]));
        return new Gesture(Point(points[0]), Point(points[^1]), start, length);
    }

    private static Vector2 Point(string text)
    {
        var parts = text.Split(',');
        return new Vector2(Number(parts[0]), Number(parts[1]));
    }
}
