namespace Lumora.Content;

/// <summary>What a game hangs onto a person; nothing here reads it.</summary>
public interface ILumoRoleCustomData;
