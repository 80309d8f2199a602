namespace Korvalo.Engine.Animation;

/// <summary>A movement of an object and those below it.</summary>
public sealed class AnimationClip(string name = "")
{
    public string Name = name;

    /// <summary>In seconds.</summary>
    public float Length;

    public List<BoneTrack> Tracks = [];

    public override string ToString() => Name;
}
