/*
 * Builds display names in one pass, deciding at each letter from the one before it whether a new
 * word starts.
 */
using System.Text;

namespace Korvalo.Engine.Input;

/// <summary>Makes words out of names: "leftStick/left" becomes "Left Stick Left".</summary>
internal static class ReadableName
{
    public static string Of(string name)
    {
        var words = new StringBuilder(name.Length + 4);
        char previous = '/';
        foreach (char letter in name)
        {
            // A number starts a word unless it follows a digit or a capital: "button12" gives
            // "Button 12", but "F1" stays "F1".
            bool isNewNumber = char.IsDigit(letter) && !char.IsDigit(previous) && !char.IsUpper(previous);
            bool isNewWord = previous == '/' || char.IsUpper(letter) || isNewNumber;
            if (letter != '/')
            {
                if (isNewWord && words.Length > 0) words.Append(' ');
                words.Append(isNewWord ? char.ToUpperInvariant(letter) : letter);
            }

            previous = letter;
        }

        return words.ToString();
    }
}
