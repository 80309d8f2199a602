/*
 * Makes a button for every .ogg file of the game in a debug panel, in rows by folder. Open turns
 * each file into a step whose name is its folder and file name, and DrawButtons builds the panel
 * anew from these steps at each draw. A press goes to Play, which sends looping sounds and single
 * ones to separate sources.
 */
using ImGuiNET;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Every sound of the game to listen to.</summary>
public sealed class ClipsExhibit : Exhibit
{
    /// <summary>Pixels after which a row of buttons is full.</summary>
    private const float RowWidth = 1080f;

    /// <summary>
    /// Two sources, so that a single sound can be heard over a loop without stopping it.
    /// </summary>
    private readonly SoundSource _loop = new() { IsLooping = true, IsImportant = true };
    private readonly SoundSource _once = new();

    public override string Description => "All sounds of the game by folder, each with a button. Music, engines and skids go round until they are pressed again.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("clips");
        scene.Add(new SceneObject("eye") { Components = { new Camera(), _loop, _once } });
        foreach (string path in host.World.Assets.ListFiles().Where(static path => path.EndsWith(".ogg", StringComparison.Ordinal)).Order())
        {
            SoundClip clip = host.World.Assets.Load<SoundClip>(path);
            // Cuts the folder "sounds/" and the ending, so "sounds/music/a.ogg" becomes "music/a".
            // The first part later serves as the heading.
            Step(path["sounds/".Length..^".ogg".Length], () => Play(clip, IsLoop(path)));
        }

        foreach (DebugPanel panel in host.World.DebugPanels) panel.IsOpen = false;
        host.World.DebugPanels.Add(new DebugPanel("Sounds", DrawButtons) { IsOpen = true, Area = new Rectangle(20f, 40f, 1240f, 640f) });
        if (host.Overlay is { } overlay) overlay.IsOpen = true;
    }

    /// <summary>
    /// Decides by the path alone, so a new looping sound needs one of these parts in its name or
    /// folder.
    /// </summary>
    private static bool IsLoop(string path) =>
        path.Contains("/music/", StringComparison.Ordinal) || path.Contains("_gas_", StringComparison.Ordinal)
        || path.Contains("idle", StringComparison.Ordinal) || path.Contains("skid", StringComparison.Ordinal);

    private void Play(SoundClip clip, bool isLoop)
    {
        if (!isLoop)
        {
            _once.PlayOneShot(clip);
            return;
        }

        // Has to be read before Stop, which would make it false. The same clip pressed again
        // therefore falls silent, while another clip takes over.
        bool wasPlaying = _loop.IsPlaying && _loop.Clip == clip;
        _loop.Stop();
        _loop.Clip = clip;
        if (!wasPlaying) _loop.Play();
    }

    private void DrawButtons()
    {
        foreach (IGrouping<string, (string Name, Action Act)> folder in Steps.GroupBy(static step => step.Name.Split('/')[0]))
        {
            ImGui.TextUnformatted(folder.Key);
            float end = 0f;
            foreach ((string name, Action act) in folder)
            {
                // The first button has end = 0 and starts the row. A button ending at 1000 gets a
                // neighbour, one ending at 1100 sends the next to a new row.
                if (end is > 0f and < RowWidth) ImGui.SameLine();
                // Leaves out the folder and its slash, so "music/a" reads "a". Step names need a
                // slash for this.
                if (ImGui.Button(name[(folder.Key.Length + 1)..])) act();
                end = ImGui.GetItemRectMax().X;
            }
        }
    }
}
