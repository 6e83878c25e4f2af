namespace Game.Wedding;

/// <summary>The pace of a bouquet toss, in seconds.</summary>
public sealed class GLDFlowerItemData
{
    /// <summary>How long each number of the countdown stays.</summary>
    public float minTime;
    public float maxTime;

    /// <summary>In which the wreath closes.</summary>
    public float buttonTime;
}
