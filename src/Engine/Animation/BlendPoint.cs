namespace Korvalo.Engine.Animation;

/// <summary>A clip that plays alone where its number is reached, and fades towards its neighbours.</summary>
public sealed record BlendPoint(float At, AnimationClip? Clip);
