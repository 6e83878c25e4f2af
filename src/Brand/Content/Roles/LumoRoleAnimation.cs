using Engine;

namespace Lumora.Content;

/// <summary>Plays a person's clips by name ("designer@talk01"). At the end of each, <see cref="Next"/> says what follows.</summary>
public sealed class LumoRoleAnimation : Component
{
    private const float FadeShare = 0.1f;

    private Animator _animator = null!;
    private double _endsAt;

    /// <summary>Without it the clip starts again.</summary>
    public Func<string>? Next { get; set; }

    /// <summary>A clip begins; carries its name.</summary>
    public event Action<string>? Started;

    public string Current { get; private set; } = "";

    public override void OnCreated() => _animator = Object.Add<Animator>(static a => a.Controller = new AnimationController());

    public void Play(string name)
    {
        if (_animator.Controller!.Find(name) is null)
        {
            if (Resources.Load<ClipFile>(name) is not { Clips: [var clip, ..] }) return;
            _animator.Controller.Add(name, clip);
        }
        if (Current.Length == 0) _animator.Play(name);
        else if (Current != name) _animator.CrossFade(name, FadeShare);
        Current = name;
        _endsAt = Time.Now + _animator.Controller.Find(name)!.Clip.Length;
        Started?.Invoke(name);
    }

    public override void OnFrame()
    {
        if (Next is not null && Current.Length > 0 && Time.Now >= _endsAt) Play(Next());
    }
}
