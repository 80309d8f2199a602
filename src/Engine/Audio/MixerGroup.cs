namespace Korvalo.Engine.Audio;

/// <summary>Sounds that are made louder, softer, higher or duller together.</summary>
public sealed class MixerGroup
{
    /// <summary>From here down nothing is heard, in decibels.</summary>
    public const float Silence = -80f;

    /// <summary>A low-pass filter this high in hertz changes nothing.</summary>
    public const float OpenFilter = 22000f;

    internal MixerGroup(Mixer mixer, string name, MixerGroup? parent)
    {
        Mixer = mixer;
        Name = name;
        Parent = parent;
    }

    public Mixer Mixer { get; }

    public string Name { get; }

    /// <summary>All that is set there holds here too.</summary>
    public MixerGroup? Parent { get; }

    /// <summary>In decibels.</summary>
    public float Volume { get; set; }

    public float Pitch { get; set; } = 1f;

    /// <summary>In hertz.</summary>
    public float LowPass { get; set; } = OpenFilter;

    internal float TotalGain => (Volume <= Silence ? 0f : MathF.Pow(10f, Volume / 20f)) * (Parent?.TotalGain ?? 1f);

    internal float TotalPitch => Pitch * (Parent?.TotalPitch ?? 1f);

    internal float TotalLowPass => MathF.Min(LowPass, Parent?.TotalLowPass ?? OpenFilter);

    public override string ToString() => Name;
}
