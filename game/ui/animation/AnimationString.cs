using System.Collections.Concurrent;

namespace Game;

/// <summary>
/// A sequence of pictures as text, its tokens set apart by commas: "#3" how long the frames last, "@name", "$name",
/// "!name" and what ends in "OM_ATTACK" an event, "SCROVER" the hand-over to the next sequence, anything else the name of a
/// picture. Every string is read once.
/// </summary>
public sealed class AnimationString
{
    public enum Kind
    {
        Frame,
        Duration,
        Event,
        HandOver,
    }

    /// <summary>A token without the blanks around it, and for a duration its number.</summary>
    public readonly record struct Token(Kind Kind, string Text, int Units = 0);

    private static readonly ConcurrentDictionary<string, AnimationString> _known = new();

    private AnimationString(string text)
    {
        Tokens = [.. text.Split(',').Select(Read)];
        HasFrames = Tokens.Any(t => t.Kind == Kind.Frame);
    }

    public IReadOnlyList<Token> Tokens { get; }

    public bool HasFrames { get; }

    /// <summary>The names of its pictures, one after the other.</summary>
    public IEnumerable<string> Frames => Tokens.Where(token => token.Kind == Kind.Frame).Select(token => token.Text);

    public static AnimationString Of(string text) => _known.GetOrAdd(text, static t => new AnimationString(t));

    private static Token Read(string token)
    {
        token = token.Trim();
        if (token.StartsWith('#'))
        {
            if (int.TryParse(token.AsSpan(1), out var units))
                return new Token(Kind.Duration, token, units);
            Debugging.LogError($"Animation: \"{token}\" is no duration.");
            return new Token(Kind.Duration, token);
        }
        if (token.StartsWith('@') || token.StartsWith('$') || token.StartsWith('!') || token.EndsWith("OM_ATTACK", StringComparison.Ordinal))
            return new Token(Kind.Event, token);
        return new Token(token == AnimationComponent.SCROVER ? Kind.HandOver : Kind.Frame, token);
    }
}
