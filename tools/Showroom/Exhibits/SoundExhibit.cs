/*
 * Makes two sounds from formulas and plays them through two looping sources: a plain one, and one
 * on a ball that moves past the camera. Open builds the scene, registers the steps and adds a
 * debug panel whose buttons run those same steps. The longer steps are routines that change pitch,
 * position or the master filter over time. All of them but the passing one work on the plain
 * source, so steps started together affect each other.
 */
using System.Numerics;
using ImGuiNET;
using Korvalo.Engine;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A ball that hums as it passes, and buttons for all that can be done to a sound.</summary>
public sealed class SoundExhibit : Exhibit
{
    /// <summary>
    /// A tone of 660 Hz that dies away: after its 0.25 s the factor is exp(-3.5), about 0.03, so it
    /// ends almost silent instead of breaking off.
    /// </summary>
    private readonly SoundClip _beep = Make("beep", 0.25f, static at => MathF.Sin(at * MathF.Tau * 660f) * MathF.Exp(-at * 14f));
    /// <summary>
    /// Half a second holds exactly 30 turns of the 60 Hz wave and 60 of the 120 Hz one, so the loop
    /// joins without a jump. Other frequencies or lengths should keep whole turns.
    /// </summary>
    private readonly SoundClip _motor = Make("motor", 0.5f, static at => Saw(at * 60f) * 0.6f + Saw(at * 120f) * 0.3f);
    private SoundSource _plain = null!;
    private SoundSource _passing = null!;
    private World _world = null!;

    public override string Description => "One-shots that overlap, a motor whose pitch rises, and one that passes by.";

    public override void Open(Host host)
    {
        _world = host.World;
        Scene scene = _world.Scenes.Create("sound");
        SceneObject sun = scene.Add(new SceneObject("sun") { Components = { new Sun { Intensity = 2f } } });
        sun.Transform.Rotation = Rotations.Look(new Vector3(-0.5f, -0.7f, 0.4f));
        scene.Add(new SceneObject("eye") { Components = { new Camera() } }).Transform.Position = new Vector3(0f, 2f, -12f);
        var grass = new Material { Colour = Colour.FromHex("#6FBB45") };
        scene.Add(new SceneObject("floor") { Components = { new MeshRenderer { Mesh = Shapes.Plane(200f), Material = grass } } });

        _plain = new SoundSource { Clip = _motor, IsLooping = true, Volume = 0.4f };
        scene.Add(new SceneObject("plain") { Components = { _plain } });
        _passing = new SoundSource { Clip = _motor, IsLooping = true, SpatialBlend = 1f, MaxDistance = 40f };
        var ball = new MeshRenderer { Mesh = Shapes.Ball(0.8f), Material = new Material { Colour = Colour.FromHex("#FF4A26") } };
        scene.Add(new SceneObject("ball") { Components = { _passing, ball } }).Transform.Position = new Vector3(-30f, 0.8f, 0f);

        Step("beep", () => _plain.PlayOneShot(_beep));
        Step("overlap", () => _world.Routines.Start(Overlap()));
        Step("sweep", () => _world.Routines.Start(Sweep()));
        Step("pass", () => _world.Routines.Start(PassBy()));
        Step("muffle", () => _world.Routines.Start(Muffle()));
        // The other panels are closed, so that the sound panel is the one seen when the overlay
        // opens.
        foreach (DebugPanel panel in _world.DebugPanels) panel.IsOpen = false;
        _world.DebugPanels.Add(new DebugPanel("Sound", DrawButtons) { IsOpen = true, Area = new Rectangle(20f, 40f, 420f, 110f) });
        if (host.Overlay is { } overlay) overlay.IsOpen = true;
    }

    /// <summary>
    /// Rises from -1 towards 1 once per whole unit, then drops back: 0.25 gives -0.5 and 0.5 gives
    /// 0. Floor makes it repeat for negative input too.
    /// </summary>
    private static float Saw(float at) => (at - MathF.Floor(at)) * 2f - 1f;

    private static SoundClip Make(string name, float seconds, Func<float, float> wave)
    {
        var samples = new short[(int)(seconds * SoundRecording.Rate)];
        // The wave has to stay within -1 and 1. The factor 0.6 then keeps the peak near 19660,
        // well inside the range of a short.
        for (int i = 0; i < samples.Length; i++) samples[i] = (short)(wave(i / (float)SoundRecording.Rate) * 0.6f * short.MaxValue);
        return new SoundClip(name, samples, 1, SoundRecording.Rate);
    }

    private void DrawButtons()
    {
        ImGui.TextUnformatted(_world.Sound.IsHeard ? "The machine has a sound device." : "This machine has no sound device.");
        // The buttons come from the exhibit's own steps, so a step added in Open appears here as
        // well. SameLine keeps them in one row, which NewLine ends below.
        foreach ((string name, Action act, _) in Steps)
        {
            if (ImGui.Button(name)) act();
            ImGui.SameLine();
        }

        ImGui.NewLine();
        // The slider needs a variable to change by reference, so the volume is copied out and
        // written back only when the slider reports a change.
        float volume = _world.Sound.Mixer.Master.Volume;
        if (ImGui.SliderFloat("master (dB)", ref volume, MixerGroup.Silence, 0f)) _world.Sound.Mixer.Master.Volume = volume;
    }

    private System.Collections.IEnumerator Overlap()
    {
        for (int i = 0; i < 6; i++)
        {
            // The pitch climbs from 1 to 1.75 in six beeps. They start 0.08 s apart and the clip
            // lasts 0.25 s, so they overlap.
            _plain.Pitch = 1f + i * 0.15f;
            _plain.PlayOneShot(_beep);
            yield return Wait.RealSeconds(0.08);
        }
    }

    private System.Collections.IEnumerator Sweep()
    {
        _plain.Play();
        // The share grows by real frame times and reaches 1 after about 1.5 s, at any frame rate.
        // The pitch goes from 0.7 to just under 2.3.
        for (float share = 0f; share < 1f; share += _world.Clock.FrameTime / 1.5f)
        {
            _plain.Pitch = 0.7f + share * 1.6f;
            yield return null;
        }

        _plain.FadeTo(0f, 0.3f, stops: true);
    }

    private System.Collections.IEnumerator PassBy()
    {
        _passing.Play();
        // Covers 60 units at 20 a second, so about 3 s. At either end the ball is some 32 units
        // from the camera, inside the source's MaxDistance of 40.
        for (float x = -30f; x < 30f; x += _world.Clock.FrameTime * 20f)
        {
            _passing.Transform.Position = new Vector3(x, 0.8f, 0f);
            yield return null;
        }

        _passing.Stop();
    }

    private System.Collections.IEnumerator Muffle()
    {
        // Overlap and Sweep leave the pitch changed, so it is put back to 1 first.
        _plain.Pitch = 1f;
        _plain.Play();
        yield return Wait.RealSeconds(0.5);
        _world.Sound.Mixer.Master.LowPass = 800f;
        yield return Wait.RealSeconds(0.5);
        // The filter sits on the master group, so it would go on muffling other sounds if it were
        // not opened again.
        _world.Sound.Mixer.Master.LowPass = MixerGroup.OpenFilter;
        yield return Wait.RealSeconds(0.5);
        _plain.Stop();
    }
}
