namespace Korvalo.Engine.Content.Plans;

/// <summary>What one file says of a component.</summary>
/// <param name="Key">Its type, and where needed "@" and a word that tells it from others of the same type.</param>
/// <param name="Values">None removes the component that a template gave.</param>
internal sealed record ComponentPlan(string Key, RecordValue? Values, ContentPlace Place);
