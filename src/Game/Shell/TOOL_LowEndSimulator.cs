using System.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Shell;

/// <summary>For developers: lets the game run as on a weak phone. Itself it holds up each frame, where a device is that weak.</summary>
public sealed class TOOL_LowEndSimulator : Component
{
    private const int DEFAULT_TARGET_FRAME_RATE = 60;
    private const int FORCED_QUALITY_LEVEL = 0;
    private const string PRESET_PREF_KEY = "TOOL_LowEndSimulatorPreset";
    private const int NoLevel = -1;

    private static readonly PresetSettings[] Presets =
    [
        new(DEFAULT_TARGET_FRAME_RATE, 1f, 0f, 0f, 0f, 0f),
        new(30, 0.75f, 0f, 0f, 0f, 0f),
        new(30, 0.5f, 35f, 60f, 0.02f, 120f),
    ];

    /// <summary>Its own, so that the game's luck is the same with and without it.</summary>
    private static readonly RandomSource stallRandom = new(1);

    private static TOOL_LowEndSimulator? stallDriver;
    private static int qualityLevelBeforeForcing = NoLevel;

    private PresetSettings settings;

    static TOOL_LowEndSimulator() => GameWorld.Entered += Forget;

    public static Preset CurrentPreset { get; private set; }

    public static bool IsActive => CurrentPreset != Preset.Off;

    /// <summary>Frames a second that the game aims for.</summary>
    public static int TargetFrameRate => GetSettings(CurrentPreset).TargetFrameRate;

    public static string Description => GetDescription(CurrentPreset);

    public static string GetDescription(Preset preset) => preset switch
    {
        Preset.Low => "Low: 30 fps, 75% res",
        Preset.Potato => "Potato: ~20 fps, 50% res",
        _ => "Off",
    };

    public static PresetSettings GetSettings(Preset preset) => Presets[(int)preset];

    public static Preset CyclePreset()
    {
        SetPreset((Preset)(((int)CurrentPreset + 1) % Presets.Length));
        return CurrentPreset;
    }

    /// <summary>Runs the game so from now on, and at its next starts.</summary>
    public static void SetPreset(Preset preset)
    {
        GameWorld.Current.Preferences.Set(PRESET_PREF_KEY, (int)preset);
        PlayerPrefsHelper.ResetShadowDetection();
        Apply(preset);
    }

    /// <summary>Takes up what was set in an earlier run.</summary>
    public static void LoadSavedPreset()
    {
        Forget();
        var stored = (Preset)GameWorld.Current.Preferences.GetInteger(PRESET_PREF_KEY);
        if (Enum.IsDefined(stored) && stored != Preset.Off) Apply(stored);
    }

    protected override void OnFrame()
    {
        float stall = stallRandom.Between(settings.MinStallMs, settings.MaxStallMs);
        if (stallRandom.Fraction() < settings.SpikeChance) stall += settings.SpikeMs;
        long end = Stopwatch.GetTimestamp() + (long)(stall / 1000f * Stopwatch.Frequency);
        while (Stopwatch.GetTimestamp() < end) Thread.SpinWait(100);
    }

    protected override void OnDestroyed()
    {
        if (stallDriver == this) stallDriver = null;
    }

    private static void Forget() => (CurrentPreset, stallDriver, qualityLevelBeforeForcing) = (Preset.Off, null, NoLevel);

    private static void Apply(Preset preset)
    {
        bool wasActive = IsActive;
        CurrentPreset = preset;
        Helpers.RestoreTargetFrameRate();
        PresetSettings wanted = GetSettings(preset);
        Engine.Rendering.Picture picture = GameWorld.Current.Picture;
        picture.ResolutionScale = wanted.ResolutionScale;
        if (IsActive && !wasActive) qualityLevelBeforeForcing = picture.QualityLevel;
        if (IsActive) picture.QualityLevel = FORCED_QUALITY_LEVEL;
        else if (qualityLevelBeforeForcing != NoLevel) picture.QualityLevel = qualityLevelBeforeForcing;
        if (!IsActive) qualityLevelBeforeForcing = NoLevel;
        Stall(wanted);
    }

    private static void Stall(in PresetSettings wanted)
    {
        if (wanted is { MaxStallMs: <= 0f, SpikeChance: <= 0f })
        {
            stallDriver?.Object.Destroy();
            stallDriver = null;
            return;
        }

        if (stallDriver is null)
        {
            stallDriver = new TOOL_LowEndSimulator();
            GameWorld.Current.Scenes.Keep(new SceneObject("~TOOL_LowEndSimulator") { Components = { stallDriver } });
        }

        stallDriver.settings = wanted;
    }

    public enum Preset
    {
        Off = 0,
        Low = 1,
        Potato = 2,
    }

    /// <summary>What a weak device does to the game.</summary>
    /// <param name="TargetFrameRate">Frames a second.</param>
    /// <param name="ResolutionScale">Share of the pixels each way.</param>
    /// <param name="MinStallMs">Milliseconds that each frame loses at least.</param>
    /// <param name="MaxStallMs">Milliseconds that it loses at most.</param>
    /// <param name="SpikeChance">How likely a frame loses more than that.</param>
    /// <param name="SpikeMs">Milliseconds that it loses then, on top.</param>
    public readonly record struct PresetSettings(int TargetFrameRate, float ResolutionScale, float MinStallMs, float MaxStallMs, float SpikeChance, float SpikeMs);
}
