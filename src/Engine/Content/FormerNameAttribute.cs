namespace Korvalo.Engine.Content;

/// <summary>A name that a member or type had earlier. Files that still use it are read as before.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class, AllowMultiple = true)]
public sealed class FormerNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
