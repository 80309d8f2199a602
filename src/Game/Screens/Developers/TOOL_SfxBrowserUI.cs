/*
 * Lists the sound clips held by SoundController and plays one at a press. CollectEntries walks the
 * controller's public fields by reflection, so a new public clip field turns up without a change
 * here. Humanize and ArrayEntryName make readable names from field names and positions, and
 * MakeRow turns each entry into a button. The rows are built the first time the screen is enabled
 * and kept from then on.
 */
using System.Numerics;
using System.Reflection;
using System.Text;
using Korvalo.Engine.Audio;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Developers;

/// <summary>For developers: all sounds of the game by name. A press plays one.</summary>
public sealed class TOOL_SfxBrowserUI : BaseCustomContent
{
    private const string MUSIC_FIELD = "MusicTracks";
    private const float ROW_HEIGHT = 84f;
    private const float ROW_SPACING = 6f;
    private const float FONT_SIZE = 30f;

    /// <summary>
    /// Cut from field names by Humanize, one at most, since they say nothing in a list of sounds.
    /// </summary>
    private static readonly string[] Endings = ["Clips", "Clip", "Sounds", "Sound"];

    /// <summary>Of the general list, in its order.</summary>
    private static readonly string[] INDEXED_CLIP_NAMES =
        ["Box shatter", "Explosion", "Checkpoint", "Gun", "Impact", "Thump", "Plank break", "Glass break", "Urn break", "Firework", "Chainlink fence"];

    private readonly ScrollView _view = new() { Place = Place.Fill() };
    private bool built;

    public TOOL_SfxBrowserUI()
        : base("sounds")
    {
        _view.Content.Layout = new ColumnLayout(ROW_SPACING) { FillsAcross = true };
        Children.Add(_view);
    }

    public void Build()
    {
        // OnEnabled can come again, and a second pass would list each sound twice.
        if (built) return;
        built = true;
        List<Entry> entries = CollectEntries();
        if (entries.Count == 0) D.LogError("TOOL_SfxBrowserUI: no clips found - is SoundController alive?");
        foreach (Entry entry in entries) _view.Content.Children.Add(MakeRow(entry));
    }

    /// <summary>All but the music, in the order in which the game's sounds are listed.</summary>
    internal static List<Entry> CollectEntries()
    {
        var entries = new List<Entry>();
        // Without a controller the list is empty, which Build reports as an error.
        if (SoundController.Instance is not { } sounds) return entries;
        // Reflection promises no order of fields; sorting by metadata token gives the order of
        // declaration.
        foreach (FieldInfo slot in typeof(SoundController).GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(static slot => slot.MetadataToken))
        {
            if (slot.Name == MUSIC_FIELD) continue;
            if (slot.GetValue(sounds) is SoundClip single) entries.Add(new Entry(Humanize(slot.Name), single));
            // Lets only arrays through: single clips were added above, and empty or unrelated
            // fields end here.
            if (slot.GetValue(sounds) is not SoundClip?[] clips) continue;
            for (int i = 0; i < clips.Length; i++)
            {
                // An empty place is skipped but still counted, so the names of later clips keep
                // matching their positions.
                if (clips[i] is { } clip) entries.Add(new Entry(ArrayEntryName(slot.Name, i), clip));
            }
        }

        return entries;
    }

    internal static string Humanize(string fieldName)
    {
        // The field name must be longer than the ending, so a field called just Clip keeps its
        // name and name[0] below exists.
        string ending = Array.Find(Endings, ending => fieldName.Length > ending.Length && fieldName.EndsWith(ending, StringComparison.Ordinal)) ?? "";
        string name = fieldName[..^ending.Length];
        var words = new StringBuilder(name.Length + 4).Append(char.ToUpperInvariant(name[0]));
        for (int i = 1; i < name.Length; i++)
        {
            // A capital opens a word only after a character that isn't one: engineStartClip
            // becomes Engine start, while UIClickSound becomes UIClick.
            bool isWord = char.IsUpper(name[i]) && !char.IsUpper(name[i - 1]);
            if (isWord) words.Append(' ');
            words.Append(isWord ? char.ToLowerInvariant(name[i]) : name[i]);
        }

        // Mends a misspelt field name for display: RecieveCoin is listed as Receive coin.
        return words.Replace("Recieve", "Receive").ToString();
    }

    /// <summary>
    /// Arrays with known positions get fixed names: in AudioClips 3 is Gun, 10 is Chainlink fence,
    /// and 11 falls back to Sfx 11. Other arrays count from one, so the first clip of engineClips
    /// is Engine 1.
    /// </summary>
    internal static string ArrayEntryName(string fieldName, int index) => fieldName switch
    {
        nameof(SoundController.UiSoundClips) => Enum.IsDefined((UISoundType)index) ? $"UI {Humanize($"{(UISoundType)index}").ToLowerInvariant()}" : $"UI sound {index}",
        nameof(SoundController.AudioClips) => index < INDEXED_CLIP_NAMES.Length ? INDEXED_CLIP_NAMES[index] : $"Sfx {index}",
        nameof(SoundController.CountdownClips) => index == 0 ? "Countdown beep" : "Countdown final beep",
        _ => $"{Humanize(fieldName)} {index + 1}",
    };

    protected override void OnEnabled() => Build();

    /// <summary>
    /// The button's own text is empty because the label inside carries both names, the clip's being
    /// smaller and fainter. The controller is looked up at the press, and without one nothing
    /// plays.
    /// </summary>
    private static Button MakeRow(Entry entry) => new("", () => SoundController.Instance?.PlayOneSfxClip(entry.Clip))
    {
        BestSize = new Vector2(0f, ROW_HEIGHT),
        Look = ButtonLook.Quiet,
        Children =
        {
            new Label($"{entry.Name}   <alpha=#88><size=70%>{entry.Clip.Name}", TextStyles.Body with { Size = FONT_SIZE, LeastSize = 16f, MostLines = 1 })
            {
                Place = Place.Fill(20f, 0f, 20f, 0f),
            },
        },
    };

    internal readonly record struct Entry(string Name, SoundClip Clip);
}
