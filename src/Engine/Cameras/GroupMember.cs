using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>One of the objects of a target group. Heavier ones draw the middle towards themselves.</summary>
/// <param name="Radius">Metres around it that belong into the picture.</param>
public readonly record struct GroupMember(SceneObject? Object, float Weight = 1f, float Radius = 0f);
