using System.Globalization;
using System.Text;
using Korvalo.Engine.Diagnostics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Storage;

/// <summary>
/// Small settings and marks by name: whole numbers, numbers and texts. A value of another kind than asked for counts as
/// absent. Changes reach the disk on <see cref="Flush"/> and by themselves within seconds, whole or not at all.
/// Belongs to the main thread.
/// </summary>
public sealed class Preferences
{
    /// <summary>Real seconds from a change to its writing.</summary>
    private const float Delay = 2f;

    private const int RetryMilliseconds = 100;

    private readonly string? _path;
    private readonly Dictionary<string, object> _values = [];
    private Task _writing = Task.CompletedTask;
    private bool _hasChanges;
    private float _untilWriting;

    /// <summary>Set beside the game when the disk refused; the next change or <see cref="Flush"/> tries again.</summary>
    private volatile bool _hasFailed;

    private bool _isKept = true;

    /// <summary>Preferences that are forgotten with the program, for tests and tools.</summary>
    public Preferences()
    {
    }

    /// <summary>Preferences that are kept in a file.</summary>
    public Preferences(string path)
    {
        _path = path;
        try
        {
            if (TryRead(path)) return;
            if (File.Exists(path)) SetAside();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // It may be whole, so nothing may take its place.
            StopWriting();
            Log.Error($"The preferences can't be opened; changes are forgotten with the program. {exception.Message}", path);
        }

        if (TryReadBackup()) Log.Warning("The preferences were unreadable or missing. Those of the time before are back.", path);
    }

    private string BackupPath => _path + ".bak";

    public bool Has(string key) => _values.ContainsKey(key);

    public int GetInteger(string key, int absent = 0) => _values.GetValueOrDefault(key) is int value ? value : absent;

    public float GetFloat(string key, float absent = 0f) => _values.GetValueOrDefault(key) is float value ? value : absent;

    public string GetText(string key, string absent = "") => _values.GetValueOrDefault(key) is string value ? value : absent;

    public void Set(string key, int value) => Change(key, value);

    public void Set(string key, float value) => Change(key, value);

    public void Set(string key, string value) => Change(key, value);

    public void Delete(string key)
    {
        if (_values.Remove(key)) NoteChange();
    }

    public void DeleteAll()
    {
        if (_values.Count == 0) return;
        _values.Clear();
        NoteChange();
    }

    /// <summary>Forgets all later changes with the program, because the file belongs to another process.</summary>
    public void StopWriting() => _isKept = false;

    /// <summary>Writes all changes and returns when they are on the disk.</summary>
    public void Flush()
    {
        _writing.Wait();
        _hasChanges |= _hasFailed;
        StartWriting();
        _writing.Wait();
    }

    internal void Update(float seconds)
    {
        if (!_hasChanges) return;
        _untilWriting -= seconds;
        if (_untilWriting <= 0f && _writing.IsCompleted) StartWriting();
    }

    private void Change(string key, object value)
    {
        if (_values.TryGetValue(key, out object? present) && present.Equals(value)) return;
        _values[key] = value;
        NoteChange();
    }

    private void NoteChange()
    {
        if (!_hasChanges) _untilWriting = Delay;
        _hasChanges = true;
    }

    /// <summary>Takes a copy of all values now and writes it beside the game, which must not wait for the disk.</summary>
    private void StartWriting()
    {
        if (!_hasChanges) return;
        _hasChanges = false;
        if (!_isKept || _path is null) return;
        _hasFailed = false;
        byte[] content = Encoding.UTF8.GetBytes(ToJson());
        _writing = _writing.ContinueWith(_ => Write(content), TaskScheduler.Default);
    }

    private void Write(byte[] content)
    {
        try
        {
            SafeFile.Write(_path!, content, BackupPath);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _hasFailed = true;
            Log.Error($"The preferences could not be written; the next change tries again. {exception.Message}", _path);
        }
    }

    private string ToJson()
    {
        var text = new StringWriter(CultureInfo.InvariantCulture);
        using var writer = new JsonTextWriter(text) { Formatting = Formatting.Indented, FloatFormatHandling = FloatFormatHandling.Symbol };
        writer.WriteStartObject();
        foreach ((string key, object value) in _values)
        {
            writer.WritePropertyName(key);
            writer.WriteValue(value);
        }

        writer.WriteEndObject();
        return text.ToString();
    }

    /// <summary>Kept for whoever wants to know what happened, and so that it never takes the place of the backup.</summary>
    private void SetAside()
    {
        try
        {
            File.Move(_path!, _path + ".broken", overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The unreadable preferences can't be set aside. {exception.Message}", _path);
        }
    }

    private bool TryReadBackup()
    {
        try
        {
            return TryRead(BackupPath);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences of the time before can't be opened either. {exception.Message}", BackupPath);
            return false;
        }
    }

    /// <summary>Damaged content counts as none; a file that can't be opened is an exception.</summary>
    private bool TryRead(string path)
    {
        if (!File.Exists(path)) return false;
        string text = ReadPatiently(path);
        try
        {
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            foreach (JProperty entry in JObject.Load(reader).Properties()) _values[entry.Name] = Read(entry.Value);
            return true;
        }
        catch (Exception exception) when (exception is JsonException or FormatException or OverflowException)
        {
            Log.Error($"The preferences can't be read. {exception.Message}", path);
            _values.Clear();
            return false;
        }
    }

    /// <summary>Programs that look through new files hold them for a moment.</summary>
    private static string ReadPatiently(string path)
    {
        for (int retries = 10; ; retries--)
        {
            try
            {
                return File.ReadAllText(path);
            }
            catch (Exception exception) when (retries > 0 && exception is (IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(RetryMilliseconds);
            }
        }
    }

    private static object Read(JToken value) => value.Type switch
    {
        JTokenType.Integer => (int)value,
        JTokenType.Float => (float)value,
        JTokenType.String => (string)value!,
        _ => throw new FormatException($"{value.Path} is neither number nor text."),
    };
}
