/*
 * Blends moments of clips into poses and numbers for the objects below root. Bind finds a clip's
 * targets once and keeps them; each mix then runs Begin, Add for every layer from bottom to top,
 * and Write. A target joins _moved when an Add first touches it in a mix, and the scene shows
 * nothing of the mix until Write goes through that list. Clips that move the same thing share one
 * mixed target, which is where their layers meet.
 */
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation.Mixing;

/// <summary>Lays clips over one another and moves the objects below one with the outcome.</summary>
internal sealed class ClipMixer(SceneObject root)
{
    private readonly Dictionary<AnimationClip, BoundClip> _clips = [];
    private readonly Dictionary<Transform, MixedBone> _bones = [];
    private readonly Dictionary<(object, NumberMember), MixedValue> _values = [];
    private readonly List<MixedTarget> _moved = [];
    private long _mix;

    /// <summary>
    /// Targets that were not found are remembered too, so an object added later stays unmoved by
    /// this clip until Reset.
    /// </summary>
    public BoundClip Bind(AnimationClip clip) => _clips.TryGetValue(clip, out BoundClip? known) ? known : _clips[clip] = FindTargets(clip);

    public void Begin()
    {
        // Targets compare this number with that of their last mix: one that sat out the mix before
        // holds its present state anew as the base to blend from.
        _mix++;
        _moved.Clear();
    }

    /// <summary>Lays a moment of a clip over what has been mixed so far: 1 hides it, 0 changes nothing.</summary>
    public void Add(BoundClip bound, float seconds, float share)
    {
        // Leaving before any target begins keeps a hidden layer from claiming it, so Write passes
        // it by.
        if (share <= 0f) return;
        AnimationClip clip = bound.Clip;
        float place = clip.Length > 0f ? Math.Clamp(seconds / clip.Length, 0f, 1f) : 0f;
        for (int i = 0; i < bound.Bones.Length; i++)
        {
            if (bound.Bones[i] is { } bone) Add(clip.Bones[i], bone, place, share);
        }

        for (int i = 0; i < bound.Values.Length; i++)
        {
            if (bound.Values[i] is not { } value) continue;
            value.Begin(_mix, _moved);
            value.Mix(clip.Numbers[i].Curve!.At(seconds), share);
        }
    }

    /// <summary>Shows the outcome.</summary>
    public void Write()
    {
        for (int i = 0; i < _moved.Count; i++) _moved[i].Write();
    }

    /// <summary>Puts all parts of models back to their rest and looks for everything anew.</summary>
    public void Reset()
    {
        // Rest poses live in the bones, so these go back before the lists are emptied; numbers
        // keep their last value. A BoundClip from before still points at the old targets and must
        // be bound again.
        foreach (MixedBone bone in _bones.Values) bone.ReturnToRest();
        _clips.Clear();
        _bones.Clear();
        _values.Clear();
        _moved.Clear();
    }

    /// <summary>Takes over the lengths of another body's bones.</summary>
    public void Reset(Model skeleton)
    {
        Reset();
        foreach (ModelNode node in skeleton.Root.All)
        {
            // Set after the plain reset, so that the next Bind takes these lengths as the rest
            // pose.
            if (node.Parent is not null && root.FindBelow(node.Name) is { } bone) bone.Transform.SetLocalPose(node.Position, node.Rotation);
        }
    }

    private void Add(BoneTrack track, MixedBone bone, float place, float share)
    {
        bone.Begin(_mix, _moved);
        if (track.Positions.Length > 0)
        {
            (int before, int after, float between) = Find(track.Positions.Length, place);
            Vector3 position = Vector3.Lerp(track.Positions[before], track.Positions[after], between);
            // Only the way from the track's rest counts: with a rest of 1 here, 2 in the track and
            // 2.5 sampled, the bone goes to 1.5.
            bone.MixPosition(bone.Rest.Position + position - track.RestPosition, share);
        }

        if (track.Rotations.Length > 0)
        {
            (int before, int after, float between) = Find(track.Rotations.Length, place);
            bone.MixRotation(Quaternion.Lerp(track.Rotations[before], track.Rotations[after], between), share);
        }
    }

    private static (int Before, int After, float Between) Find(int count, float place)
    {
        // Five poses at place 0.6 give 2.4: poses 2 and 3, 0.4 of the way between. At place 1 both
        // are the last pose.
        float exact = place * (count - 1);
        var before = (int)exact;
        return (before, Math.Min(before + 1, count - 1), exact - before);
    }

    private BoundClip FindTargets(AnimationClip clip) =>
        new(clip, [.. clip.Bones.Select(FindBone)], [.. clip.Numbers.Select(track => FindValue(track, clip))]);

    private MixedBone? FindBone(BoneTrack track)
    {
        if (root.FindBelow(track.Target)?.Transform is not { } transform) return null;
        if (_bones.TryGetValue(transform, out MixedBone? known)) return known;
        return _bones[transform] = new MixedBone(transform, new Pose(transform.LocalPosition, transform.LocalRotation));
    }

    private MixedValue? FindValue(ValueTrack track, AnimationClip clip)
    {
        if (track.Curve is not null && root.FindBelow(track.Target) is { } thing && FindMember(thing, track.Member) is var (owner, member))
        {
            if (_values.TryGetValue((owner, member), out MixedValue? known)) return known;
            return _values[(owner, member)] = new MixedValue(owner, member);
        }

        Log.Error($"The clip \"{clip}\" finds no number \"{track.Member}\" on \"{track.Target}\" and leaves it out.", root);
        return null;
    }

    private static (object Owner, NumberMember Member)? FindMember(SceneObject thing, string path)
    {
        // The object's own members win over its transform's; only then does the text before the
        // first dot name a component's type.
        if (NumberMember.Find(thing.GetType(), path) is { } own) return (thing, own);
        if (NumberMember.Find(thing.Transform.GetType(), path) is { } placed) return (thing.Transform, placed);

        int dot = path.IndexOf('.', StringComparison.Ordinal);
        if (dot < 0 || thing.Components.FirstOrDefault(component => component.GetType().Name == path[..dot]) is not { } part) return null;
        return NumberMember.Find(part.GetType(), path[(dot + 1)..]) is { } found ? (part, found) : null;
    }
}
