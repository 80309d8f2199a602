namespace Korvalo.Engine.Content;

/// <summary>Lets content files hold a member that is no public field. Public fields are held without it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StoredAttribute : Attribute;
