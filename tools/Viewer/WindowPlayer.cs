using Engine;
using Engine.Desktop;

namespace Viewer;

/// <summary>Makes the gestures that were asked for, or plays as somebody tells it to, and takes the pictures on the way.</summary>
internal sealed class WindowPlayer : SimulatedPlayer
{
    private readonly ViewerOptions _options;
    private readonly DesktopPlatform _platform;
    private readonly List<Texture> _pictures = [];
    private int _frame;

    public WindowPlayer(ViewerOptions options, DesktopPlatform platform)
    {
        (_options, _platform) = (options, platform);
        platform.InputFrom = input =>
        {
            if (options.Gestures.Count > 0) Gesture.Apply(options.Gestures, _frame, Hand);
            input.TakeFrom(Hand);
        };
    }

    /// <summary>Without a number of frames only the window's end is one.</summary>
    public bool HasEnded => Host.QuitAsked || (_options.Frames > 0 && _frame >= _options.Frames + (_options.Pictures - 1) * _options.Pace);

    protected override InputFrame Hand { get; } = new();

    public override void Frames(int count)
    {
        for (; count > 0 && !HasEnded; count--, _frame++)
        {
            // What the frame before a picture prepares, such as letters, the picture shows.
            if (_options.Out.Length > 0 && IsTaken(_frame)) _platform.Frame(FrameTime, () => _pictures.Add(Picture.Take()));
            else if (_options.Out.Length == 0 || IsTaken(_frame + 1)) _platform.Frame(FrameTime);
            else _platform.Skip(FrameTime);
        }
    }

    private bool IsTaken(int frame) => frame >= _options.Frames - 1 && (frame - _options.Frames + 1) % _options.Pace == 0;

    public void SavePictures()
    {
        if (_options.Out.Length > 0 && _pictures.Count > 0) Picture.Save(_options.Out, _pictures);
    }
}
