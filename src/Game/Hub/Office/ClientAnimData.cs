using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Hub;

/// <summary>A customer sits and listens, and now and then tells what the two wish for.</summary>
/// <param name="manner">How the two sit and listen, any number: a couple shares it.</param>
public sealed class ClientAnimData(bool isWoman, int manner = 0) : ISceneAnimationData
{
    /// <summary>Of one round of swaying; each takes a second where no tune tells another pace.</summary>
    private const int Sides = 4;

    private readonly QVAnimationData _calm = Calm(isWoman, manner % 4);

    /// <summary>Whoever bends over something keeps the hands off the face.</summary>
    private readonly QVAnimationData _attentive = Calm(isWoman, manner % 2);

    private readonly QVAnimationData _lively = isWoman ? AnimationConfig.LOOK_CLIENT01 : AnimationConfig.MAN_TALK_CLIENT;

    /// <summary>A record of their own: it joins the tune wherever that is.</summary>
    private readonly QVAnimationData _sway = isWoman
        ? new("sway", wrapMode: QVWrapMode.Loop, assetsPath: "client01@sway")
        : new("man_sway", wrapMode: QVWrapMode.Loop, assetsPath: "client@man_sway");

    private Animator? _body;
    private DanceMusic? _tune;
    private double _tuneBegan;
    private bool _isWatching;

    /// <summary>Calm clips before the next other one.</summary>
    public int PlaysNum { get; private set; } = 2;

    public IEnumerable<QVAnimationData> Clips => [_calm, _attentive, _lively, _sway];

    private static QVAnimationData Calm(bool isWoman, int manner) => manner switch
    {
        1 => AnimationConfig.Get(isWoman ? "client01@cosy" : "client@man_cosy"),
        2 => AnimationConfig.Get(isWoman ? "client01@dreamy" : "client@man_dreamy"),
        3 => AnimationConfig.Get(isWoman ? "client01@moved" : "client@man_moved"),
        _ => isWoman ? AnimationConfig.STANDBY_CLIENT01 : AnimationConfig.MAN_STANDBY_CLIENT,
    };

    /// <summary>A tune begins now, or has ended: while it plays, they sway to it whenever they do nothing else.</summary>
    public void Hear(DanceMusic? tune, QVCharacterAnimation person)
    {
        (_tune, _tuneBegan, _body) = (tune, Time.Now, person.animator);
        if (Clips.Contains(person.CurrAnimData)) person.SwitchAnimation();
    }

    /// <summary>Something is prepared for the couple now, or no more: its panel would cut off a hand that tells something.</summary>
    public void Watch(bool isWatching, QVCharacterAnimation person)
    {
        _isWatching = isWatching;
        if (isWatching && person.CurrAnimData != _attentive) person.SwitchAnimation();
    }

    public QVAnimationData GetNextAnimData()
    {
        _body?.Speed = (float)(1 / (_tune?.SwaySeconds ?? 1));
        if (_tune is not null)
        {
            _sway.normalizedTime = (float)((Time.Now - _tuneBegan) / _tune.SwaySeconds / Sides % 1);
            return _sway;
        }
        if (_isWatching) return _attentive;
        if (PlaysNum > 0)
        {
            PlaysNum--;
            return _calm;
        }
        PlaysNum = Chance.Next(2, 4);
        return _lively;
    }
}
