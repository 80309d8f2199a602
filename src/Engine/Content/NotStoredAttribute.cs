namespace Korvalo.Engine.Content;

/// <summary>Keeps a public field out of content files: it is set in code only.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;
