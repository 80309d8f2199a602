using System.Text;
using System.Text.RegularExpressions;
using Korvalo.Engine.Content;

namespace Korvalo.Game.Shell;

/// <summary>Masks offensive words in the names that players give themselves, also within longer words.</summary>
public static class ProfanityFilter
{
    /// <summary>One word a line, longer ones first, so that they are masked as a whole.</summary>
    private const string WordFile = "texts/masked-words.txt";

    private const string Separators = "[ _]";
    private const string Nothing = "(?!)";

    /// <summary>They are part of the last letter and go with it.</summary>
    private const string Accents = @"\p{M}*";

    private static string? _regexPattern;

    /// <summary>The name with a star in place of each offensive word.</summary>
    public static string GetProfanityFilteredName(string name) =>
        Regex.Replace(name, _regexPattern ??= BuildPattern(), "*", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    private static string BuildPattern()
    {
        try
        {
            string[] words = File.ReadAllLines(ContentFolder.Find(WordFile));
            string all = string.Join('|', words.Where(static word => word.Length > 0).SelectMany(static word => new[] { Spell(word, ""), Spell(word, Separators) }).DefaultIfEmpty(Nothing));
            return $"(?:{all}){Accents}";
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            D.LogError($"Names are shown as players write them: {WordFile} can't be read. {exception.Message}");
            return Nothing;
        }
    }

    /// <summary>Finds a word, too, where digits and signs stand in for letters.</summary>
    private static string Spell(string word, string between)
    {
        var pattern = new StringBuilder();
        foreach (char letter in word)
        {
            if (pattern.Length > 0) pattern.Append(between);
            pattern.Append(letter switch
            {
                'a' => "[a4@]",
                'b' => "[b8]",
                'e' => "[e3]",
                'g' => "[g9]",
                'i' => "[i1!]",
                'l' => "[l1]",
                'o' => "[o0]",
                's' => "[s5$]",
                't' => "[t7+]",
                'u' => "[uv]",
                _ => Regex.Escape(letter.ToString()),
            });
        }

        return pattern.ToString();
    }
}
