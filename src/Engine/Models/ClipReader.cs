using System.Numerics;
using Korvalo.Engine.Animation;
using SharpGLTF.Schema2;

namespace Korvalo.Engine.Models;

/// <summary>Reads a clip of a .glb file, with a pose for each thirtieth of a second.</summary>
internal static class ClipReader
{
    private const float Rate = 30f;

    public static AnimationClip Read(SharpGLTF.Schema2.Animation source, IReadOnlyDictionary<Node, ModelNode> nodes)
    {
        var clip = new AnimationClip(source.Name) { Length = source.Duration };
        foreach (IGrouping<Node, AnimationChannel> channels in source.Channels.GroupBy(static channel => channel.TargetNode))
        {
            if (nodes.TryGetValue(channels.Key, out ModelNode? node)) clip.Bones.Add(Read(node, channels, clip.Length));
        }

        clip.IsLooping = clip.Bones.TrueForAll(static track => EndsAsItBegins(track.Positions) && EndsAsItBegins(track.Rotations));
        return clip;
    }

    private static BoneTrack Read(ModelNode node, IEnumerable<AnimationChannel> channels, float length)
    {
        Vector3[] positions = [];
        Quaternion[] rotations = [];
        foreach (AnimationChannel channel in channels)
        {
            if (channel.GetTranslationSampler() is { } places) positions = Sample(places, length, Vector3.Lerp);
            if (channel.GetRotationSampler() is { } turns) rotations = Sample(turns, length, Quaternion.Lerp);
        }

        return new BoneTrack(node.Parent is null ? "" : node.Name, node.Position)
        {
            Positions = Array.ConvertAll(positions, Mirroring.Mirrored),
            Rotations = Array.ConvertAll(rotations, Mirroring.Mirrored),
        };
    }

    /// <summary>Evenly spaced values from a channel's keys. One stands for all where they are the same.</summary>
    private static T[] Sample<T>(IAnimationSampler<T> sampler, float length, Func<T, T, float, T> mix)
        where T : struct, IEquatable<T>
    {
        (float Time, T Value)[] keys = sampler.InterpolationMode == AnimationInterpolationMode.CUBICSPLINE
            ? [.. sampler.GetCubicKeys().Select(static key => (key.Key, key.Value.Value))]
            : [.. sampler.GetLinearKeys()];

        var values = new T[Math.Max(2, (int)MathF.Round(length * Rate) + 1)];
        int next = 0;
        for (int i = 0; i < values.Length; i++)
        {
            float time = length * i / (values.Length - 1);
            while (next < keys.Length - 1 && keys[next].Time < time) next++;
            (float from, T before) = keys[Math.Max(0, next - 1)];
            (float to, T after) = keys[next];
            values[i] = mix(before, after, to > from ? Math.Clamp((time - from) / (to - from), 0f, 1f) : 1f);
        }

        return Array.TrueForAll(values, value => value.Equals(values[0])) ? [values[0]] : values;
    }

    /// <summary>Movements that end where they began are made to go round.</summary>
    private static bool EndsAsItBegins(Vector3[] places) => places.Length == 0 || Vector3.Distance(places[0], places[^1]) < 1e-4f;

    private static bool EndsAsItBegins(Quaternion[] turns) =>
        turns.Length == 0 || MathF.Abs(Quaternion.Dot(turns[0], turns[^1])) > 0.999999f;
}
