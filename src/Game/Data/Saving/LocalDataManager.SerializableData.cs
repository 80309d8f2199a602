/*
 * Turns the store into two parallel columns of a text table and back, pairing each key with its
 * value by position. Reading checks the table's type and the pairing before it hands over a store,
 * so a damaged file yields an exception and not half a store.
 */
using System.Runtime.Serialization;
using Korvalo.Engine.Storage;

namespace Korvalo.Game.Data.Saving;

public sealed partial class LocalDataManager
{
    /// <summary>The store as a file holds it: all keys, and beside them all values as JSON.</summary>
    internal sealed class SerializableData(Dictionary<string, string> store)
    {
        private const string Type = "LocalDataManager+SerializableData";
        private const string Library = "Korvalo, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
        private const string Null = "null";

        public Dictionary<string, string> Dictionary { get; } = store;

        /// <summary>
        /// Keys and Values line up by index only because the dictionary isn't changed between the
        /// two reads. Their names are also the column names in the file, so renaming either changes
        /// the format.
        /// </summary>
        private string[] Keys => [.. Dictionary.Keys];

        private string[] Values => [.. Dictionary.Values];

        /// <exception cref="SerializationException">The content is damaged, or that of something else.</exception>
        public static SerializableData Read(Stream stream)
        {
            TextTable table = TextTable.Read(stream, nameof(Keys), nameof(Values));
            if (table.Type != Type) throw new SerializationException($"The file holds a {table.Type}.");

            IReadOnlyList<string?> keys = table[nameof(Keys)] ?? [];
            IReadOnlyList<string?> values = table[nameof(Values)] ?? [];
            // Surplus values are ignored: 2 keys with 3 values load as two entries.
            if (values.Count < keys.Count) throw new SerializationException($"The file holds {keys.Count} keys but {values.Count} values.");

            var store = new Dictionary<string, string>(keys.Count);
            for (int i = 0; i < keys.Count; i++)
            {
                // A null value becomes the JSON text null, while a null or repeated key leaves
                // isNew false.
                bool isNew = keys[i] is { } key && store.TryAdd(key, values[i] ?? Null);
                if (!isNew) throw new SerializationException($"Key {i} is missing or there twice.");
            }

            return new SerializableData(store);
        }

        public void Write(Stream stream) => new TextTable(Type, [(nameof(Keys), Keys), (nameof(Values), Values)]).Write(stream, Library);
    }
}
