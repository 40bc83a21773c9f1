/*
 * Keeps ready-made chat lines in English and German, and chooses the set that suits a message.
 * GetReplies tests the message against two patterns and then for a question mark, and returns the
 * whole set with {X} still in it. Picking the language and the line, and putting in the name, is
 * left to the caller.
 */
using System.Text.RegularExpressions;

namespace backend.clans;

/// <summary>The messages of simulated members. {X} is the name of the player that they address.</summary>
static partial class ClanTalk
{
    /// <summary>
    /// The two lists need not match in length or order, so an index must be drawn for the list in
    /// use: Small has 11 English lines but 9 German ones.
    /// </summary>
    public sealed record Lines(string[] English, string[] German);

    public static readonly Lines Welcome = new(
        ["Welcome, {X}!", "Hello {X}, make yourself at home", "A new face! Hi {X}", "{X}! Pull up a chair", "Lovely to have you, {X}"],
        ["Willkommen, {X}!", "Hallo {X}, mach es dir gemütlich", "Ein neues Gesicht! Hallo {X}", "Schön, dass du da bist, {X}"]);

    /// <summary>
    /// No line here contains {X}, so these fit when nobody in particular is addressed.
    /// </summary>
    public static readonly Lines Small = new(
        [
            "That last level had it in for me", "Anyone else up far too late?", "One more level. I said that an hour ago", "The kettle is on",
            "Two crystal balls side by side. I nearly fell off my chair", "My cat just made the best move of the day", "Who needs lives? I have some to spare",
            "The ducks at the lake are my favourites", "Good morning, you lot", "I finally won the one with the crates!", "Has anybody seen my lucky biscuit?",
        ],
        [
            "Das letzte Level hatte etwas gegen mich", "Ist noch jemand viel zu lange wach?", "Nur noch ein Level. Das war vor einer Stunde",
            "Das Wasser kocht gleich", "Zwei Kristallkugeln nebeneinander. Ich wäre fast vom Stuhl gefallen",
            "Meine Katze hat gerade den besten Zug des Tages gemacht", "Wer braucht Leben? Ich habe welche übrig",
            "Guten Morgen, ihr Lieben", "Endlich habe ich das mit den Kisten geschafft!",
        ]);

    static readonly Lines Greetings = new(
        ["Hi {X}!", "Hello hello", "Hey {X}, how is it going?", "Oh, hello there!"], ["Hallo {X}!", "Na du", "Hey {X}, wie läuft's?", "Huhu!"]);

    static readonly Lines Thanks = new(
        ["Any time!", "You're welcome, {X}", "That's what we're here for", "Don't mention it"],
        ["Gern geschehen!", "Immer wieder gern, {X}", "Dafür sind wir ja da"]);

    static readonly Lines Answers = new(
        [
            "Good question. I'd save the boosters for later", "No idea, but I'm cheering for you", "Start at the bottom, it always helps",
            "Hm. Ask Pomelo?", "I think so, {X}",
        ],
        [
            "Gute Frage. Ich würde die Helfer aufheben", "Keine Ahnung, aber ich drücke die Daumen", "Fang unten an, das hilft fast immer",
            "Ich glaube schon, {X}",
        ]);

    static readonly Lines Nods = new(
        ["Ha, same here", "Well said, {X}", "I'll drink my tea to that", "Tell me about it", "Good luck, {X}!", "We can do it!"],
        ["Ha, geht mir auch so", "Wie wahr, {X}", "Darauf einen Tee", "Wem sagst du das", "Viel Glück, {X}!", "Das schaffen wir!"]);

    /// <summary>
    /// The first match wins: "Hi, thanks!" gets Greetings, and "Thanks, any tips?" gets Thanks
    /// despite its question mark. A message that matches nothing, even an empty one, gets Nods, so
    /// there is a set for every text.
    /// </summary>
    public static Lines GetReplies(string message) =>
        Greeting().IsMatch(message) ? Greetings : Gratitude().IsMatch(message) ? Thanks : message.Contains('?') ? Answers : Nods;

    /// <summary>
    /// The \b at both ends admits whole words only, so the "hi" inside "this" or "which" does not
    /// count as a greeting.
    /// </summary>
    [GeneratedRegex(@"\b(hi|hey|hello|hiya|morning|evening|hallo|moin|servus|huhu|guten)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Greeting();

    /// <summary>
    /// The question mark in the pattern makes the s optional, so "thank" alone matches too, but
    /// "thankful" does not.
    /// </summary>
    [GeneratedRegex(@"\b(thanks?|thank you|thx|cheers|danke|dankeschön|merci)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Gratitude();
}
