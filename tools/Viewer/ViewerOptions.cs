using System.Globalization;
using System.Numerics;
using Engine;
using Game.Jobs;

namespace Viewer;

internal sealed record ViewerOptions
{
    /// <summary>The name that shows no scene but the child of the tests, playing.</summary>
    public const string Child = "child";

    public const string Help = """
        ./view NAME shows a scene (the game runs up to it unseen) or a template by name, in a window until it is closed;
        ./view WeddingCard shows the thank-you card after a dance, and the result after its OK;
        ./view child lets the child that plays the tests play in it, with --seed N in another way.
          --out FILE.png         writes a picture instead, of frame 60 or of the one that --frames names
          --frames N             how many frames to run; 60 are a second, and a scene's first is the one after its curtain
          --film N@K             N pictures on one sheet, K frames apart, line by line; the first is that of --frames (or 2)
          --tap WHERE@FRAME      touches; WHERE is X,Y from the upper left corner, or an object's name; may be repeated
          --drag FROM-TO@FRAME   drags within 20 frames, or as many as a second @ says; FROM-VIA-TO for further points; may be repeated
          --size 1366x768
          --notch 100,0,0,0      hides pixels at the left, lower, right and upper edge from panels that keep to the safe area
          --day N                on another day: all jobs before it are done, and the first wedding's guide with them
          --couple N             with the day's Nth couple; otherwise the first one that has a task for the scene
          --task GroomSaloon     as if entered for that task
          --seed N               other couples; the same number (or none) always brings the same ones
          --plain                as a computer without a graphics card shows it
          --live                 shows it anew whenever a file of the code or the content is saved; with --out it writes the picture anew
        Each look begins a new game in a folder of its own, unless CONFETTI_DATA names one.
        """;

    public string Name { get; private set; } = "";
    public int Width { get; private set; } = 1366;
    public int Height { get; private set; } = 768;

    public Vector4 HiddenEdges { get; private set; }

    /// <summary>0 in a window: until it is closed.</summary>
    public int Frames { get; private set; }

    /// <summary>On one sheet, and the frames from each to the next.</summary>
    public int Pictures { get; private set; } = 1;
    public int Pace { get; private set; } = 1;
    public int Day { get; private set; } = 1;

    /// <summary>Counts from 1; 0 for the first that fits the scene.</summary>
    public int Couple { get; private set; }
    public TaskType Task { get; private set; }
    public int Seed { get; private set; } = 1;
    public string Out { get; private set; } = "";
    public bool IsLive { get; private set; }
    public bool IsPlain { get; private set; }

    /// <summary>By gestures or by the child, not by whoever sits before the window.</summary>
    public bool IsPlayed => Frames > 0 || Name == Child;
    public List<Gesture> Gestures { get; } = [];

    public static ViewerOptions? Read(string[] words)
    {
        var options = new ViewerOptions();
        try
        {
            for (var i = 0; i < words.Length; i++)
            {
                if (!words[i].StartsWith("--", StringComparison.Ordinal)) options.Name = words[i];
                else if (words[i] == "--live") options.IsLive = true;
                else if (words[i] == "--plain") options.IsPlain = true;
                else options.Take(words[i], words[++i]);
            }
        }
        catch (Exception e) when (e is FormatException or IndexOutOfRangeException or ArgumentException)
        {
            return null;
        }
        if (options.Out.Length > 0 && options.Frames == 0) options.Frames = options.Pictures > 1 ? 2 : 60;
        return options.Name.Length == 0 || (options.Pictures > 1 && options.Out.Length == 0) ? null : options;
    }

    private void Take(string option, string value)
    {
        switch (option)
        {
            case "--size": (Width, Height) = (Number(value.Split('x')[0]), Number(value.Split('x')[1])); break;
            case "--frames": Frames = Number(value); break;
            case "--out": Out = value; break;
            case "--notch": HiddenEdges = value.Split(',') is [var l, var b, var r, var t] ? new Vector4(Number(l), Number(b), Number(r), Number(t)) : throw new FormatException(); break;
            case "--film": (Pictures, Pace) = (Math.Max(1, Number(value.Split('@')[0])), Math.Max(1, Number(value.Split('@')[1]))); break;
            case "--tap": Gestures.Add(ReadGesture(value, 3)); break;
            case "--drag": Gestures.Add(ReadGesture(value, 20)); break;
            case "--day": Day = Number(value); break;
            case "--couple": Couple = Number(value); break;
            case "--task": Task = Enum.Parse<TaskType>(value, ignoreCase: true); break;
            case "--seed": Seed = Number(value); break;
            default: throw new ArgumentException(option);
        }
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static Gesture ReadGesture(string text, int length)
    {
        var parts = text.Split('@');
        return new Gesture(Array.ConvertAll(parts[0].Split('-'), Place), Number(parts[1]), parts.Length > 2 ? Number(parts[2]) : length);
    }

    /// <summary>Objects are looked for when they are touched.</summary>
    private static Func<Vector2> Place(string text)
    {
        if (text.Split(',') is not [var x, var y]) return () => Gesture.MiddleOf(text);
        var (right, down) = (Number(x), Number(y));
        return () => new Vector2(right, Host.Platform.ScreenSize.Y - 1 - down);
    }
}
