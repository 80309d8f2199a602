namespace Korvalo.Engine.Animation;

/// <summary>What plays in a state of an animator, and the ways out of it.</summary>
public sealed class AnimationState
{
    /// <summary>Without one everything stays as it is. Animators can put others in its place by the state's name.</summary>
    public AnimationClip? Clip;

    /// <summary>Several clips between which a number decides, from the lowest to the highest. They keep in step.</summary>
    public List<BlendPoint> Blend = [];

    /// <summary>The number that decides between them.</summary>
    public string BlendBy = "";

    public float Speed = 1f;

    public List<AnimationTransition> To = [];
}
