/*
 * Walks through a JSON text with one position, _at, for a parser that asks for the pieces in turn.
 * Peek skips blanks and comments and shows the next character, by which the caller chooses Enter,
 * ReadKey or ReadValue; Leave closes what Enter opened. Failures come as a FormatException built
 * by Error. Being a struct, a copy has its own position, so pass the reader on by reference.
 */
using System.Globalization;
using System.Text;

namespace Zelvora.Data;

/// <summary>Takes JSON text apart. Comments and single-quoted texts are allowed.</summary>
public ref struct JsonTokenReader(string text)
{
    private const int MaxDepth = 200;

    /// <summary>
    /// Skips a byte order mark, which Peek wouldn't take for a blank.
    /// </summary>
    private int _at = text.StartsWith('\uFEFF') ? 1 : 0;
    private int _depth;

    /// <summary>Begins an object or an array.</summary>
    public void Enter()
    {
        // 200 open levels pass, the next one fails.
        if (++_depth > MaxDepth) throw Error("it is nested too deeply");
        // Skips the opening bracket unchecked, so Peek must have just stopped at it.
        _at++;
    }

    /// <summary>Ends it when nothing more stands in it.</summary>
    public bool Leave(char end)
    {
        if (!Take(end)) return false;
        _depth--;
        return true;
    }

    public string ReadKey()
    {
        if (Peek() is not ('"' or '\'')) throw Error("a key in quotes is missing");
        var key = ReadText();
        // Takes the colon too, so the value comes next.
        Expect(':');
        return key;
    }

    /// <summary>A text, a number or a truth value; none for null.</summary>
    public object? ReadValue() => Peek() is '"' or '\'' ? ReadText() : ReadWord();

    private string ReadText()
    {
        var quote = text[_at++];
        var result = new StringBuilder();
        while (true)
        {
            var c = Next();
            // Only the quote that began the text ends it: 'a"b' gives a"b.
            if (c == quote) return result.ToString();
            result.Append(c == '\\' ? ReadEscape() : c);
        }
    }

    private char ReadEscape()
    {
        var c = Next();
        if (c != 'u')
        {
            return c switch
            {
                'b' => '\b',
                'f' => '\f',
                'n' => '\n',
                'r' => '\r',
                't' => '\t',
                '"' or '\'' or '\\' or '/' => c,
                _ => throw Error($"\\{c} is no escape"),
            };
        }
        if (_at + 4 > text.Length || !ushort.TryParse(text.AsSpan(_at, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code))
            throw Error("\\u needs four digits");
        _at += 4;
        return (char)code;
    }

    private object? ReadWord()
    {
        var start = _at;
        while (_at < text.Length && (char.IsAsciiLetterOrDigit(text[_at]) || text[_at] is '-' or '+' or '.')) _at++;
        var word = text.AsSpan(start, _at - start);
        switch (word)
        {
            case "null": return null;
            case "true": return true;
            case "false": return false;
        }
        var culture = CultureInfo.InvariantCulture;
        // The first character is tested because the number parsers below would also take a leading
        // plus, which JSON doesn't allow.
        if (word.Length > 0 && (char.IsAsciiDigit(word[0]) || word[0] == '-'))
        {
            // 1e3 becomes a double. Whole numbers get the first type that holds them: 5 a long,
            // 9223372036854775808 a ulong, 18446744073709551616 a decimal.
            if (word.ContainsAny(".eE"))
            {
                if (double.TryParse(word, NumberStyles.Float, culture, out var real)) return real;
            }
            else if (long.TryParse(word, NumberStyles.AllowLeadingSign, culture, out var whole)) return whole;
            else if (ulong.TryParse(word, NumberStyles.None, culture, out var large)) return large;
            else if (decimal.TryParse(word, NumberStyles.AllowLeadingSign, culture, out var huge)) return huge;
        }
        _at = start;
        throw Error("a value is missing");
    }

    private bool Take(char expected)
    {
        if (Peek() != expected) return false;
        _at++;
        return true;
    }

    public void Expect(char expected)
    {
        if (!Take(expected)) throw Error($"'{expected}' is missing");
    }

    private char Next() => _at < text.Length ? text[_at++] : throw Error("the text ends too early");

    /// <summary>The next character that is neither blank nor comment.</summary>
    public char Peek()
    {
        // Loops because blanks and further comments may follow a comment.
        while (true)
        {
            while (_at < text.Length && char.IsWhiteSpace(text[_at])) _at++;
            var rest = text.AsSpan(_at);
            if (rest.StartsWith("//")) _at = EndOf("\n", orText: true);
            else if (rest.StartsWith("/*")) _at = EndOf("*/", orText: false);
            else return rest.Length > 0 ? rest[0] : throw Error("the text ends too early");
        }
    }

    private readonly int EndOf(string mark, bool orText)
    {
        var found = text.IndexOf(mark, _at + 2, StringComparison.Ordinal);
        if (found >= 0) return found + mark.Length;
        return orText ? text.Length : throw Error("a comment doesn't end");
    }

    private readonly FormatException Error(string problem) =>
        new($"The JSON text can't be read: {problem} in line {text.AsSpan(0, _at).Count('\n') + 1}.");
}
