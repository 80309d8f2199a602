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
        int count = Math.Max(2, (int)MathF.Round(clip.Length * Rate) + 1);
        foreach (IGrouping<Node, AnimationChannel> channels in source.Channels.GroupBy(static channel => channel.TargetNode))
        {
            if (!nodes.TryGetValue(channels.Key, out ModelNode? node)) continue;
            var track = new BoneTrack(node.Name, node.Position, node.Rotation);
            foreach (AnimationChannel channel in channels)
            {
                if (channel.GetTranslationSampler()?.CreateCurveSampler() is { } places) track.Positions = Sample(count, clip.Length, time => places.GetPoint(time).Mirrored());
                if (channel.GetRotationSampler()?.CreateCurveSampler() is { } turns) track.Rotations = Sample(count, clip.Length, time => turns.GetPoint(time).Mirrored());
            }

            clip.Tracks.Add(track);
        }

        return clip;
    }

    /// <summary>One value stands for all where they are the same.</summary>
    private static T[] Sample<T>(int count, float length, Func<float, T> read)
        where T : struct, IEquatable<T>
    {
        var values = new T[count];
        for (int i = 0; i < count; i++) values[i] = read(length * i / (count - 1));
        return Array.TrueForAll(values, value => value.Equals(values[0])) ? [values[0]] : values;
    }
}
