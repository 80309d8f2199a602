using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Audio;

/// <summary>Groups of sounds in a tree, with names for the values that a game turns.</summary>
public sealed class Mixer
{
    private readonly List<MixerGroup> _groups = [];
    private readonly Dictionary<string, (MixerGroup Group, MixerValue Value)> _parameters = [];

    public Mixer() => Master = Add("Master");

    /// <summary>The group that all others are in.</summary>
    public MixerGroup Master { get; }

    public IReadOnlyList<MixerGroup> Groups => _groups;

    /// <summary>Makes a group within another, or within the master.</summary>
    public MixerGroup Add(string name, MixerGroup? parent = null)
    {
        var group = new MixerGroup(this, name, _groups.Count == 0 ? null : parent ?? Master);
        _groups.Add(group);
        return group;
    }

    public MixerGroup? Find(string name) => _groups.Find(group => group.Name == name);

    /// <summary>Gives one value of a group a name by which it can be set.</summary>
    public void Expose(string parameter, MixerGroup group, MixerValue value) => _parameters[parameter] = (group, value);

    public void Set(string parameter, float value)
    {
        if (!_parameters.TryGetValue(parameter, out (MixerGroup Group, MixerValue Value) target))
        {
            Log.Error($"The mixer has no parameter \"{parameter}\"; nothing was changed.");
            return;
        }

        switch (target.Value)
        {
            case MixerValue.Volume: target.Group.Volume = value; break;
            case MixerValue.Pitch: target.Group.Pitch = value; break;
            case MixerValue.LowPass: target.Group.LowPass = value; break;
        }
    }

    /// <summary>The value of a named parameter, or nothing if there is none of this name.</summary>
    public float? Get(string parameter)
    {
        if (!_parameters.TryGetValue(parameter, out (MixerGroup Group, MixerValue Value) source)) return null;
        return source.Value switch
        {
            MixerValue.Volume => source.Group.Volume,
            MixerValue.Pitch => source.Group.Pitch,
            _ => source.Group.LowPass,
        };
    }
}
