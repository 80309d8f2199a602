using System.Numerics;
using Korvalo.Engine.Animation;
using SharpGLTF.Animations;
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
            if (nodes.TryGetValue(channels.Key, out ModelNode? node)) clip.Bones.Add(Read(node, [.. channels], clip.Length));
        }

        clip.IsLooping = clip.Bones.TrueForAll(static track => EndsAsItBegins(track.Positions) && EndsAsItBegins(track.Rotations));
        return clip;
    }

    private static BoneTrack Read(ModelNode node, AnimationChannel[] channels, float length)
    {
        int count = Math.Max(2, (int)MathF.Round(length * Rate) + 1);
        ICurveSampler<Vector3>? places = channels.Select(static channel => channel.GetTranslationSampler()?.CreateCurveSampler()).FirstOrDefault(static found => found is not null);
        ICurveSampler<Quaternion>? turns = channels.Select(static channel => channel.GetRotationSampler()?.CreateCurveSampler()).FirstOrDefault(static found => found is not null);
        return new BoneTrack(node.Parent is null ? "" : node.Name, node.Position)
        {
            Positions = places is null ? [] : Sample(count, length, time => places.GetPoint(time).Mirrored()),
            Rotations = turns is null ? [] : Sample(count, length, time => turns.GetPoint(time).Mirrored()),
        };
    }

    /// <summary>One value stands for all where they are the same.</summary>
    private static T[] Sample<T>(int count, float length, Func<float, T> read)
        where T : struct, IEquatable<T>
    {
        var values = new T[count];
        for (int i = 0; i < count; i++) values[i] = read(length * i / (count - 1));
        return Array.TrueForAll(values, value => value.Equals(values[0])) ? [values[0]] : values;
    }

    /// <summary>Movements that end where they began are made to go round.</summary>
    private static bool EndsAsItBegins(Vector3[] places) => places.Length == 0 || Vector3.Distance(places[0], places[^1]) < 1e-4f;

    private static bool EndsAsItBegins(Quaternion[] turns) => turns.Length == 0 || MathF.Abs(Quaternion.Dot(turns[0], turns[^1])) > 0.999999f;
}
