/*
 * Turns one animation of a glTF file into tracks of evenly spaced poses. The public Read takes the
 * latest key time as the clip's length, groups the channels by the node they move and makes one
 * track for each node that it finds in nodes. Sample spreads each channel over that common length,
 * whatever times its own keys have. Mirroring comes after the sampling, and the finished tracks
 * then decide whether the clip loops.
 */
using System.Numerics;
using System.Text.Json;
using Korvalo.Engine.Animation;

namespace Korvalo.Engine.Models;

/// <summary>Reads a clip of a .glb file, with a pose for each thirtieth of a second.</summary>
internal sealed class ClipReader(GlbFile file, JsonElement source, IReadOnlyDictionary<int, ModelNode> nodes)
{
    private const float Rate = 30f;

    private readonly JsonElement[] _samplers = [.. source.FindAll("samplers")];

    public AnimationClip Read()
    {
        // Takes the last key of each sampler as its latest, so times must ascend. Without
        // samplers, or with one that has no keys, this throws.
        float length = _samplers.Max(sampler => file.Read<float>(sampler.GetProperty("input").GetInt32())[^1]);
        var clip = new AnimationClip(source.FindText("name")) { Length = length };
        foreach (IGrouping<int, JsonElement> channels in source.FindAll("channels").GroupBy(static channel => Target(channel).FindNumber("node") ?? -1))
        {
            if (nodes.TryGetValue(channels.Key, out ModelNode? node)) clip.Bones.Add(Read(node, channels, length));
        }

        clip.IsLooping = clip.Bones.TrueForAll(static track => EndsAsItBegins(track.Positions) && EndsAsItBegins(track.Rotations));
        return clip;
    }

    private static JsonElement Target(JsonElement channel) => channel.GetProperty("target");

    private BoneTrack Read(ModelNode node, IEnumerable<JsonElement> channels, float length)
    {
        Vector3[] positions = [];
        Quaternion[] rotations = [];
        foreach (JsonElement channel in channels)
        {
            JsonElement sampler = _samplers[channel.GetProperty("sampler").GetInt32()];
            string path = Target(channel).FindText("path");
            if (path == "translation") positions = Sample<Vector3>(sampler, length, Vector3.Lerp);
            else if (path == "rotation") rotations = Sample<Quaternion>(sampler, length, Quaternion.Lerp);
        }

        return new BoneTrack(node.Parent is null ? "" : node.Name, node.Position)
        {
            Positions = Array.ConvertAll(positions, Mirroring.Mirrored),
            Rotations = Array.ConvertAll(rotations, Mirroring.Mirrored),
        };
    }

    /// <summary>Evenly spaced values from a channel's keys. One stands for all where they are the same.</summary>
    private T[] Sample<T>(JsonElement sampler, float length, Func<T, T, float, T> mix)
        where T : unmanaged, IEquatable<T>
    {
        float[] times = file.Read<float>(sampler.GetProperty("input").GetInt32());
        T[] keys = file.Read<T>(sampler.GetProperty("output").GetInt32());
        if (keys.Length != times.Length) throw new InvalidDataException("Its clips must have straight lines between their keys.");

        // Both ends count: half a second gives 15 + 1 = 16 values. At least two are made, so that
        // the division by values.Length - 1 never meets zero.
        var values = new T[Math.Max(2, (int)MathF.Round(length * Rate) + 1)];
        int next = 0;
        for (int i = 0; i < values.Length; i++)
        {
            float time = length * i / (values.Length - 1);
            while (next < keys.Length - 1 && times[next] < time) next++;
            // With keys at 0, 1 and 2 seconds and a time of 1.5, next is 2 and last is 1, which
            // mixes them by half. Up to the first key both are 0 and the share of 1 gives that
            // key; past the last one the clamp holds it.
            int last = Math.Max(0, next - 1);
            (float from, float to) = (times[last], times[next]);
            values[i] = mix(keys[last], keys[next], to > from ? Math.Clamp((time - from) / (to - from), 0f, 1f) : 1f);
        }

        return Array.TrueForAll(values, value => value.Equals(values[0])) ? [values[0]] : values;
    }

    /// <summary>Movements that end where they began are made to go round.</summary>
    private static bool EndsAsItBegins(Vector3[] places) => places.Length == 0 || Vector3.Distance(places[0], places[^1]) < 1e-4f;

    /// <summary>
    /// A quaternion and its negative are the same turn, hence the absolute value. The limit lets
    /// through a difference of about 0.16 degrees.
    /// </summary>
    private static bool EndsAsItBegins(Quaternion[] turns) =>
        turns.Length == 0 || MathF.Abs(Quaternion.Dot(turns[0], turns[^1])) > 0.999999f;
}
