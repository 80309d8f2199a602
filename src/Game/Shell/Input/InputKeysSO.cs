using Korvalo.Engine.Content;
using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

/// <summary>What hints show in place of the names of keys: rich text for each kind of device.</summary>
public sealed class InputKeysSO : DataAsset
{
    public List<InputKeyToRichTextCode> InputKeys = [];

    /// <param name="defaultKeyText">The key's own name, for where nothing better is written.</param>
    public string GetRichTextCode(InputManager.InputType type, InputDevice? device, string defaultKeyText)
    {
        foreach (InputKeyToRichTextCode key in InputKeys)
        {
            if (key.InputType != type) continue;
            string code = device switch
            {
                Keyboard => key.RichTextCodePc,
                Gamepad { Kind: GamepadKind.PlayStation } => key.RichTextCodePS,
                Gamepad { Kind: GamepadKind.Xbox } => key.RichTextCodeXbox,
                _ => key.RichTextCodeDefault,
            };
            return string.IsNullOrEmpty(code) ? defaultKeyText : code;
        }

        return defaultKeyText;
    }

    /// <summary>Starts the list anew with an empty record for everything that a control does.</summary>
    public void Create()
    {
        InputKeys.Clear();
        foreach (InputManager.InputType type in Enum.GetValues<InputManager.InputType>())
        {
            InputKeys.Add(new InputKeyToRichTextCode { Name = type.ToString(), InputType = type });
        }
    }

    public sealed class InputKeyToRichTextCode
    {
        public string Name = "";
        public InputManager.InputType InputType;
        public string RichTextCodeDefault = "";
        public string RichTextCodePS = "";
        public string RichTextCodeXbox = "";
        public string RichTextCodePc = "";
    }
}
