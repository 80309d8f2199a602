/*
 * Holds the stored values for members of one type and writes them into an object, either a new one
 * or one that is there already. Over lays the values of one file on those of another, Settle
 * resolves what they refer to, and Fill then sets each listed member. Relink sets only the members
 * that name replaced objects.
 */
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>Members of a component, data asset or nested record. Those that the file leaves out keep their defaults.</summary>
internal sealed class RecordValue(StoredType type, IReadOnlyList<(StoredMember Member, StoredValue Value)> members) : StoredValue
{
    public StoredType Type => type;

    public IReadOnlyList<(StoredMember Member, StoredValue Value)> Members => members;

    public override StoredValue Settle(in Surroundings around)
    {
        var settled = new (StoredMember, StoredValue)[members.Count];
        for (int i = 0; i < settled.Length; i++) settled[i] = (members[i].Member, members[i].Value.Settle(around));
        return new RecordValue(type, settled);
    }

    public override StoredValue Over(StoredValue below)
    {
        // Members of another type would not fit, so this record then replaces what is below as a
        // whole.
        if (below is not RecordValue other || other.Type != type) return this;

        var merged = new List<(StoredMember Member, StoredValue Value)>(other.Members);
        foreach ((StoredMember member, StoredValue value) in members)
        {
            // With a and b below and b and c here, the result holds a, b, c in that order, and b
            // is what Over makes of both values. Nested records so merge member by member.
            int place = merged.FindIndex(known => known.Member == member);
            if (place < 0) merged.Add((member, value));
            else merged[place] = (member, value.Over(merged[place].Value));
        }

        return new RecordValue(type, merged);
    }

    public override IEnumerable<AssetReference> GetNeeds() => members.SelectMany(static member => member.Value.GetNeeds());

    public override bool Names(Predicate<int> isMeant) => members.Any(member => member.Value.Names(isMeant));

    public override object Make(object? present, SceneObject[] built)
    {
        // A record of the right type is filled in place, so members that the file leaves out keep
        // what it holds. Null or another type gives way to a new record.
        object record = present?.GetType() == type.Type ? present : type.Create();
        Fill(record, built);
        return record;
    }

    public void Fill(object record, SceneObject[] built)
    {
        foreach ((StoredMember member, StoredValue value) in members)
        {
            object? present = value is RecordValue ? member.Get(record) : null;
            // Setting is needed even for a record filled in place: a struct comes out of Get as a
            // boxed copy, and the changes would be lost.
            member.Set(record, value.Make(present, built));
        }

        // Runs once all listed members are set; nested records have had their own call by then,
        // inside the loop.
        if (record is IStorageHooks hooks) hooks.AfterLoading();
    }

    /// <summary>Sets anew what names objects that were made once more. All else stays as it has become.</summary>
    public void Relink(object record, Predicate<int> isNew, SceneObject[] built)
    {
        foreach ((StoredMember member, StoredValue value) in members)
        {
            if (!value.Names(isNew)) continue;
            object? present = member.Get(record);
            // A nested record is entered, so that its other members stay as they are. Any other
            // value that names a new object, such as a list, is made anew as a whole.
            if (value is RecordValue inner && present?.GetType() == inner.Type.Type) inner.Relink(present, isNew, built);
            else present = value.Make(null, built);
            member.Set(record, present);
        }
    }
}
