namespace Game.Jobs;

/// <summary>One pick of make-up.</summary>
public sealed record GameCharacterMakeupData(GameMakeupCategory m_CurMakeupCategory, int m_Index);
