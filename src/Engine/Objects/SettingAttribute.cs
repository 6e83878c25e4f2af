namespace Engine;

/// <summary>
/// Marks a field or property of a component that a template stores. Instantiating copies marked members: references into the
/// template then point into the clone, lists, arrays, dictionaries and records are copied, resources are shared.
/// Everything else keeps what the constructor gave.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SettingAttribute : Attribute;
