namespace Game.Wedding;

/// <summary>What the player is asked first.</summary>
public enum PhotoType
{
    /// <summary>The couple alone.</summary>
    Double = 0,

    /// <summary>With bridesmaids or groomsmen.</summary>
    Friends = 1,
}
