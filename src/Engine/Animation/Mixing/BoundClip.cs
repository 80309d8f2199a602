namespace Korvalo.Engine.Animation.Mixing;

/// <summary>A clip with what each of its tracks moves below one animator. None where there is no such thing.</summary>
internal sealed record BoundClip(AnimationClip Clip, MixedBone?[] Bones, MixedValue?[] Values);
