namespace Lumora.App;

/// <summary>
/// The name under which game code asks for texts: they are those of <see cref="LumoLocalization"/>. Only languages, rows and whether a key
/// exists come from a table of its own, whose language is another matter than the player's.
/// </summary>
public abstract class GameLocalization : Localization<GameLocalization.Table>
{
    /// <summary>It is loaded when somebody asks for it, and falls back to English as a whole.</summary>
    public sealed class Table : TextTable
    {
        public override string Get(string key) => LumoLocalization.Get(key);

        public override void SetLanguage(string value)
        {
            if (value != mLanguage && !LoadAndSelect(value)) LoadAndSelect(DEFAULT_LANGUAGE);
        }

        /// <summary>Tries the file of all languages only once.</summary>
        public override bool LoadDictionary(string value)
        {
            if (!localizationHasBeenSet)
            {
                localizationHasBeenSet = true;
                if (LoadCSV(Read(TableName))) return true;
            }
            if (value.Length == 0 || Read(value) is not { } texts) return false;
            Set(value, texts);
            return true;
        }

        /// <summary>The file of all languages gets another chance.</summary>
        public override void Set(string languageName, Dictionary<string, string> texts)
        {
            base.Set(languageName, texts);
            localizationHasBeenSet = false;
        }
    }
}
