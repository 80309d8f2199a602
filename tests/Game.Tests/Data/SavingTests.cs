/*
 * Tests how a player's progress gets to disk and back, with real files in a temporary folder. A
 * test opens a LocalDataManager inside a TestGame, changes it and lets frames run or the game end,
 * which writes the save; a new game on the same folder then reads it. Restart swaps the game in
 * `_game`, so a manager taken before it belongs to a finished run, while the folder stays for the
 * whole test. Store, MakeSave and Damage prepare odd files before a game opens them. In all of
 * these, the key "perse" holds Trophies, and 500 is what a new player has.
 */
using System.Reflection;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Tests.Data;

public sealed class SavingTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    /// <summary>
    /// Not readonly, because Restart puts a new game here for each further run within a test.
    /// </summary>
    private TestGame _game = new();

    private string SavePath => _folder.Find("dataDEV.dat");

    private string BackupPath => SavePath + ".bak";

    /// <summary>
    /// The game goes first: it can still write its save while it ends, and needs the folder for
    /// that.
    /// </summary>
    public void Dispose()
    {
        _game.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void AllProgressComesBackInTheNextRun()
    {
        // Takes the properties with a public setter that the class itself declares, so a new one
        // is covered without a change here, as long as MakeSample can make its type.
        PropertyInfo[] properties = [.. typeof(LocalDataManager).GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(static property => property.SetMethod is { IsPublic: true })];
        LocalDataManager save = Open();
        // The index sets neighbours apart, so that two properties sharing a key would show up.
        // Bools are all true and enum values repeat after ten, so those are told apart less well.
        for (int i = 0; i < properties.Length; i++) properties[i].SetValue(save, MakeSample(properties[i].PropertyType, i + 2));
        // Reads the values back from the manager once all are set, so a setter that adjusts its
        // value is compared by what the manager really holds. As text, lists and objects compare
        // by content and not by reference.
        string[] set = [.. properties.Select(property => JsonHelpers.Serialize(property.GetValue(save)))];

        save = Reopen();
        // Without this, a filter that finds nothing would compare two empty sequences and pass.
        Assert.True(properties.Length > 60);
        Assert.Equal(set, properties.Select(property => JsonHelpers.Serialize(property.GetValue(save))));
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void AllChangesOfAFrameAreWrittenInTheNextOne()
    {
        LocalDataManager save = Open();
        save.Trophies = 1;
        save.PlayerExperience = 2;
        Assert.False(File.Exists(SavePath));
        _game.RunFrames();
        Assert.True(File.Exists(SavePath));
        // A second write would have moved the first file to the backup. That there is none shows
        // that both changes went into one write and that idle frames write nothing.
        _game.RunFrames(3);
        Assert.False(File.Exists(BackupPath));
    }

    [Fact]
    public void WhatChangesInTheLastFrameIsSavedToo()
    {
        LocalDataManager save = Open();
        _game.World.Application.Quit();
        // No frame is run after this change, so it can only reach the disk while Reopen ends the
        // game.
        save.Trophies = 7;
        Assert.Equal(7, Reopen().Trophies);
    }

    [Fact]
    public void ListsAreLiveOnceTheyAreSet()
    {
        LocalDataManager save = Open();
        // While the property is unset, its getter hands out a list that the manager doesn't keep,
        // so what is added to it is gone at the next read.
        save.FriendIdsWithDefaultProfile.Add("forgotten");
        Assert.Empty(save.FriendIdsWithDefaultProfile);

        save.FriendIdsWithDefaultProfile = ["ann"];
        save.FriendIdsWithDefaultProfile.Add("bob");
        Assert.Equal(["ann", "bob"], save.FriendIdsWithDefaultProfile);
    }

    [Fact]
    public void ListsThatASaveHasWithoutContentAreThoseOfANewPlayer()
    {
        LocalDataManager save = Open();
        (save.PlayerBikes, save.LevelStars, save.LevelPackUnlockProgress) = (null!, null!, null!);
        // The nulls go through the file, so the defaults checked below are those a getter gives
        // for a key without content.
        save = Reopen();
        Assert.Equal([(int)Bike.Motocross], save.PlayerBikes);
        // Numbers that belong to no bike are dropped on reading, and the first bike is there even
        // if nothing else remains.
        save.PlayerBikes = [-1, 999];
        Assert.Equal([(int)Bike.Motocross], save.PlayerBikes);
        Assert.Empty(save.LevelStars.Concat(save.LevelPackUnlockProgress));
    }

    [Fact]
    public void WhatTheSaveHoldsWinsOverWhatWasSetWhileItWasRead()
    {
        Open().Trophies = 7;
        Restart();
        // Add instead of Open, because the manager must take values before its reading has begun.
        LocalDataManager save = Add();
        save.Trophies = 1;
        save.PlayerExperience = 2;
        save.StartLoading();
        // Loading goes on beside the frames, so they have to keep running until it is done. The
        // time limit turns a hang into a failure.
        Assert.True(SpinWait.SpinUntil(() => { _game.RunFrames(); return save.IsLoaded; }, TimeSpan.FromSeconds(10)));
        // Trophies stands in the file, so its 7 replaces the 1. PlayerExperience was never saved,
        // so the 2 set early survives.
        Assert.Equal((7, 2), (save.Trophies, save.PlayerExperience));
        // The tuple is evaluated from left to right: Reopen comes first, and Instance is then the
        // manager of the new run.
        Assert.Equal((7, 2), (Reopen().Trophies, LocalDataManager.Instance!.PlayerExperience));
    }

    /// <summary>
    /// Each row gives the state of the save, that of its backup, the trophies expected and the
    /// notice. A whole file of the two is enough to keep the 7. With both missing there is no
    /// notice, since that is simply a new player; a damaged save without a usable backup is
    /// reported as lost.
    /// </summary>
    [Theory]
    [InlineData("cut short", "whole", 7, SaveNotices.Restored)]
    [InlineData("empty", "whole", 7, SaveNotices.Restored)]
    [InlineData("missing", "whole", 7, SaveNotices.Restored)]
    [InlineData("zeros within", "whole", 7, SaveNotices.Restored)]
    [InlineData("whole", "cut short", 7, null)]
    [InlineData("missing", "missing", 500, null)]
    [InlineData("cut short", "missing", 500, SaveNotices.Lost)]
    [InlineData("cut short", "no save", 500, SaveNotices.Lost)]
    public void ADamagedSaveNeverEndsTheProgress(string save, string backup, int trophies, string? notice)
    {
        Open().Trophies = 7;
        _game.RunFrames(2);
        // The files are damaged between the two games, when the old one has written its last and
        // the new one hasn't read yet. Damage reads a file before it changes it, so both must
        // exist by then.
        Restart(() =>
        {
            Damage(SavePath, save);
            Damage(BackupPath, backup);
        });

        Assert.Equal(trophies, Open().Trophies);
        Assert.Equal(notice, PlayerNotices.Take());
        // A damaged save is put aside under a ".kept" name whenever the player gets a notice. A
        // missing one leaves nothing to put aside, though it too is reported as restored.
        Assert.Equal(notice is not null && save != "missing", Directory.GetFiles(_folder.Path, "*.kept*").Length > 0);

        // From here on all is well again.
        LocalDataManager.Instance!.Trophies = 3;
        Assert.Equal(3, Reopen().Trophies);
        Assert.Null(PlayerNotices.Take());
    }

    /// <summary>
    /// The backup wins only if all conditions meet: it has a key that the save lacks, and the save
    /// is less than half its size. 2000 against 5000 gives way, 2500 is exactly half and stays. 400
    /// against 1023 would be small enough, but a backup of 1023 bytes is too little to count.
    /// </summary>
    [Theory]
    [InlineData(2000, 5000, true, true)]
    [InlineData(2000, 5000, false, false)]
    [InlineData(2500, 5000, true, false)]
    [InlineData(400, 1023, true, false)]
    public void ASaveThatHasLostValuesGivesWayToItsBackup(int size, int backupSize, bool isKeyMissing, bool isRestored)
    {
        File.WriteAllBytes(SavePath, MakeSave(size, "BodyType"));
        File.WriteAllBytes(BackupPath, MakeSave(backupSize, isKeyMissing ? "perse" : "BodyType"));
        // The 7 can only come from the backup, as the save itself has no "perse" in any row.
        Assert.Equal(isRestored ? 7 : 500, Open().Trophies);
        // One key is missing, since "filling" is in both files.
        Assert.Equal(isRestored, _game.Errors.Any(error => error.Contains($"{size} bytes against the backup's {backupSize}, and is missing 1 ", StringComparison.Ordinal)));
    }

    /// <summary>
    /// The old save becomes the backup unless the new one is less than half its size. 1024 to 512
    /// is exactly half and rotates, 1024 to 400 doesn't. 1000 to 400 does, because a save that
    /// small isn't guarded.
    /// </summary>
    [Theory]
    [InlineData(1000, 400, true)]
    [InlineData(1024, 400, false)]
    [InlineData(1024, 512, true)]
    public void ASaveThatHasShrunkLeavesTheBackupAlone(int size, int newSize, bool isRotated)
    {
        File.WriteAllBytes(SavePath, MakeSave(size, "BodyType"));
        // Five bytes long, which is how the last line tells an untouched backup from a replaced
        // one.
        File.WriteAllText(BackupPath, "older");
        using var file = new SaveFile(SavePath);
        using var store = new MemoryStream(MakeSave(newSize, "BodyType"));
        file.Save(LocalDataManager.SerializableData.Read(store).Dictionary);
        Assert.Equal(newSize, new FileInfo(SavePath).Length);
        Assert.Equal(isRotated ? size : 5, new FileInfo(BackupPath).Length);
    }

    [Fact]
    public void ASaveThatCannotBeOpenedIsLeftAlone()
    {
        Open().Trophies = 7;
        Restart();
        // FileShare.None keeps the game from opening the file for as long as this block lasts.
        using (new FileStream(SavePath, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            LocalDataManager save = Open();
            // A failed load still counts as loaded, so the game can go on, but LoadFailed keeps it
            // from writing.
            Assert.True(save is { IsLoaded: true, LoadFailed: true });
            Assert.Equal(SaveNotices.Unreadable, PlayerNotices.Take());
            save.Trophies = 1;
            _game.RunFrames(2);
        }

        // The failed game ends only here, when the file can be opened again. So it is not the lock
        // that protects the 7 at this point.
        Assert.Equal(7, Reopen().Trophies);
    }

    [Fact]
    public void ASecondCopyOfTheGameReadsButDoesNotSave()
    {
        Open().Trophies = 7;
        Restart();
        using (var first = new SaveFile(SavePath))
        {
            // Once it has loaded, the first SaveFile claims the save for itself until it is
            // disposed of.
            first.LoadFromDisk();
            LocalDataManager second = Open();
            Assert.Equal((7, SaveNotices.SecondCopy), (second.Trophies, PlayerNotices.Take()));
            second.Trophies = 1;
            _game.RunFrames(2);
            second.ClearData(true);
            // The second copy has to end while the first still holds the save, as the end of a
            // game is also a time to write.
            Restart();
        }

        Assert.Equal(7, Open().Trophies);
    }

    [Fact]
    public void AFullDiskIsToldOnceAndNothingIsLost()
    {
        LocalDataManager save = Open();
        save.Trophies = 7;
        _game.RunFrames(2);

        // Writing to this device fails as it does on a full disk.
        File.CreateSymbolicLink(SavePath + ".tmp", "/dev/full");
        // Two changes make two failed attempts, yet only one notice may come of them.
        for (int trophies = 8; trophies < 10; trophies++)
        {
            save.Trophies = trophies;
            _game.RunFrames(2);
        }

        Assert.Equal(SaveNotices.SavingFails, PlayerNotices.Take());
        Assert.Null(PlayerNotices.Take());
        // Writing goes to the ".tmp" file first, so a failure there leaves the real save with its
        // old 7.
        using (var file = new SaveFile(SavePath)) Assert.Equal("7", file.LoadFromDisk()["perse"]);

        File.Delete(SavePath + ".tmp");
        // The 9 was only in memory until now. With the link gone, the end of the game can write
        // it.
        Assert.Equal(9, Reopen().Trophies);
    }

    [Fact]
    public void ASaveOfANewerVersionLosesNothing()
    {
        const string foreign = "{\"Amount\":12}";
        // Coins holds an object where this game expects a number, and Jetpacks is a key it doesn't
        // know.
        Store(new() { ["Coins"] = foreign, ["Jetpacks"] = "[1]", ["perse"] = "7" });
        LocalDataManager save = Open();
        Assert.Equal((0, 7), (save.Coins, save.Trophies));
        Assert.Contains(_game.Errors, static error => error.Contains("ERROR PARSING DATA: Coins", StringComparison.Ordinal));

        save.Trophies = 8;
        _game.RunFrames(2);
        // Saving something else writes both entries back as they were, though Coins reads as 0
        // meanwhile.
        Assert.Equal((foreign, "[1]"), (Read(SavePath)["Coins"], Read(SavePath)["Jetpacks"]));
        Assert.Null(PlayerNotices.Take());

        // Only now must the foreign text give way: 0 plus 5 is stored as 5. The save as it was is
        // kept as ".kept1", and only then is the player told.
        save.ModifyCurrency(5, Currency.Coins);
        _game.RunFrames(2);
        Assert.Equal(("5", foreign), (Read(SavePath)["Coins"], Read(SavePath + ".kept1")["Coins"]));
        Assert.Equal(SaveNotices.PartlyUnreadable, PlayerNotices.Take());
    }

    [Fact]
    public void BikePartsOfOldSavesCountTenfoldOnce()
    {
        // An old blueprint is worth ten, and the bike parts are added: 7 * 10 + 100 = 170, and 3 *
        // 10 + 200 = 230.
        Store(new() { ["Blueprints"] = "7", ["TotalBlueprints"] = "3", ["BikeParts"] = "100", ["TotalBikeParts"] = "200" });
        // The first run converts the old keys, the second reads what the first has saved.
        // Converting twice would give larger numbers.
        for (int run = 0; run < 2; run++)
        {
            LocalDataManager save = Reopen();
            Assert.Equal((170, 230), (save.Blueprints, save.TotalBlueprintsGained));
        }
    }

    [Fact]
    public void ClearedDataIsGoneForGoodButTheDeviceStaysKnown()
    {
        LocalDataManager save = Open();
        string device = save.PlayfabCustomID;
        save.Trophies = 7;
        PlayerPrefsHelper.HasSetName = true;
        _game.RunFrames(2);
        // With false, the call leaves the data as it is.
        save.ClearData(false);
        Assert.Equal(7, save.Trophies);

        save.ClearData(true);
        Assert.Equal((500, false, false), (save.Trophies, PlayerPrefsHelper.HasSetName, File.Exists(SavePath)));
        Assert.Equal((500, device), (Reopen().Trophies, LocalDataManager.Instance!.PlayfabCustomID));
    }

    /// <summary>"forge killsaves" does the same 200 times.</summary>
    [Fact]
    public void AKilledGameHasItsLastSave()
    {
        var trial = new KillTrial(_folder.Path);
        trial.Run(times: 5);
        Assert.Empty(trial.Losses);
    }

    /// <summary>
    /// Makes a value of the type that differs from its default, calling itself for the parts of
    /// arrays, generics and fields. For the number 3, an int becomes 3, a float 3.25 and a List of
    /// int holds a single 3.
    /// </summary>
    private static object? MakeSample(Type type, int number)
    {
        if (type == typeof(bool)) return true;
        // The quotes need escaping and the ß isn't ASCII, so both the text format and the encoding
        // are tried.
        if (type == typeof(string)) return $"\"{number}\" ß";
        if (type == typeof(DateTime)) return new DateTime(2026, 1, 1).AddSeconds(number);
        if (type.IsEnum) return Enum.ToObject(type, number % 10);
        // The quarter shows whether fractions survive; for whole number types, the conversion
        // rounds it away.
        if (type.IsPrimitive) return Convert.ChangeType(number + 0.25f, type);
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 1);
            array.SetValue(MakeSample(type.GetElementType()!, number), 0);
            return array;
        }

        // What is left needs a constructor without parameters. A struct stays boxed in this
        // variable, so the field set below isn't lost.
        object sample = Activator.CreateInstance(type)!;
        object?[] parts = [.. type.GenericTypeArguments.Select(part => MakeSample(part, number))];
        FieldInfo? field = type.GetFields().FirstOrDefault();
        field?.SetValue(sample, MakeSample(field.FieldType, number));
        // Finds the Add whose parameters are the type's own arguments: one for a list, key and
        // value for a dictionary.
        if (parts.Length > 0) type.GetMethod("Add", type.GenericTypeArguments)!.Invoke(sample, parts);
        return sample;
    }

    /// <summary>
    /// "whole" matches none of the cases and leaves the file alone.
    /// </summary>
    private static void Damage(string path, string how)
    {
        byte[] content = File.ReadAllBytes(path);
        if (how == "missing") File.Delete(path);
        if (how == "empty") File.WriteAllBytes(path, []);
        if (how == "no save") File.WriteAllText(path, "no save");
        if (how == "cut short") File.WriteAllBytes(path, content[..^20]);
        if (how == "zeros within")
        {
            // The last thing in the file is the only value, before its end mark.
            content[^2] = 0;
            File.WriteAllBytes(path, content);
        }
    }

    /// <summary>A save of so many bytes, in which a key has the value 7.</summary>
    private static byte[] MakeSave(int size, string key)
    {
        byte[] content = [];
        // Starts with a filling as long as the whole file and takes off what is too much until the
        // length fits. If the rest of the format took 40 bytes, 2000 would give 2040, and the next
        // pass with 1960 would fit. Too small a size would make the filling negative, which the
        // string constructor refuses.
        for (int filling = size; content.Length != size; filling -= content.Length - size)
        {
            using var stream = new MemoryStream();
            new LocalDataManager.SerializableData(new() { [key] = "7", ["filling"] = $"\"{new string('.', filling)}\"" }).Write(stream);
            content = stream.ToArray();
        }

        return content;
    }

    private static Dictionary<string, string> Read(string path)
    {
        using FileStream file = File.OpenRead(path);
        return LocalDataManager.SerializableData.Read(file).Dictionary;
    }

    /// <summary>
    /// Writes the entries without a manager. It replaces the save, so it belongs before the first
    /// Open.
    /// </summary>
    private void Store(Dictionary<string, string> store)
    {
        using FileStream file = File.Create(SavePath);
        new LocalDataManager.SerializableData(store).Write(file);
    }

    /// <summary>
    /// Adds the manager without loading, for tests that act before or during the reading.
    /// </summary>
    private LocalDataManager Add() => _game.Add(new LocalDataManager { FolderPath = _folder.Path });

    private LocalDataManager Open()
    {
        LocalDataManager save = Add();
        save.LoadImmediate();
        return save;
    }

    /// <summary>
    /// Ending the old game writes what is still unsaved, so `meanwhile` finds the files in their
    /// final state.
    /// </summary>
    private void Restart(Action? meanwhile = null)
    {
        _game.Dispose();
        meanwhile?.Invoke();
        _game = new TestGame();
    }

    private LocalDataManager Reopen()
    {
        Restart();
        return Open();
    }
}
