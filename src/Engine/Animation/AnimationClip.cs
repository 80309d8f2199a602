using Korvalo.Engine.Content;

namespace Korvalo.Engine.Animation;

/// <summary>
/// A movement of an object and those below it. Models bring theirs along ("models/rider.glb#sit"); small ones for lamps, signs
/// and interfaces are data files or code.
/// </summary>
public sealed class AnimationClip : DataAsset
{
    public string Name = "";

    /// <summary>In seconds.</summary>
    public float Length;

    /// <summary>Begins anew at its end. Otherwise its last moment holds.</summary>
    public bool IsLooping;

    /// <summary>Numbers that follow curves.</summary>
    public List<ValueTrack> Numbers = [];

    /// <summary>What the animator calls at which second.</summary>
    public List<TimelineCue> Cues = [];

    /// <summary>Poses of a model's parts.</summary>
    [NotStored]
    public List<BoneTrack> Bones = [];

    public AnimationClip()
    {
    }

    public AnimationClip(string name) => Name = name;

    public override string ToString() => Name.Length > 0 ? Name : base.ToString();

    protected internal override void OnLoaded()
    {
        if (Name.Length == 0) Name = Path.GetFileNameWithoutExtension(AssetPath);
        Cues.Sort(static (a, b) => a.Time.CompareTo(b.Time));
    }
}
