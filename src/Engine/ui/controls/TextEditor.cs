using System.Globalization;
using System.Text;

namespace engine.ui.controls;

/// <summary>Returns the character to enter at an index of the text, usually the typed one; '\0' to refuse it.</summary>
public delegate char CharacterCheck(string text, int index, char typed);

/// <summary>A text with a caret and a selection, and the effects of keys on them.</summary>
public sealed class TextEditor
{
    public string Text { get; private set; } = "";

    /// <summary>Index of the character after the caret.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; equal to the caret if nothing is selected.</summary>
    public int Anchor { get; private set; }

    /// <summary>0 for no limit.</summary>
    public int MaxLength { get; set; }

    public bool IsMultiline { get; set; }

    /// <summary>Called for every character that is typed or pasted.</summary>
    public CharacterCheck? Check { get; set; }

    public int SelectionStart => Math.Min(Caret, Anchor);
    public int SelectionEnd => Math.Max(Caret, Anchor);
    public bool HasSelection => Caret != Anchor;
    public string Selection => Text[SelectionStart..SelectionEnd];

    /// <summary>Replaces the whole text without calling the check.</summary>
    public void SetText(string text)
    {
        Text = text;
        Caret = Anchor = Math.Min(Caret, text.Length);
    }

    /// <summary>Replaces the selection, or inserts at the caret.</summary>
    public void Insert(string entered)
    {
        DeleteSelection();
        foreach (var rune in entered.ReplaceLineEndings("\n").EnumerateRunes())
        {
            if (rune.Value == '\n' ? !IsMultiline : Rune.IsControl(rune)) continue;
            if (MaxLength > 0 && Text.Length + rune.Utf16SequenceLength > MaxLength) break;
            string typed = Checked(rune.ToString());
            Text = Text.Insert(Caret, typed);
            Caret += typed.Length;
        }
        Anchor = Caret;
    }

    public void Delete(int direction, bool wholeWord = false)
    {
        if (!HasSelection) MoveTo(Next(direction, wholeWord), keepAnchor: true);
        DeleteSelection();
    }

    public void Move(int direction, bool wholeWord = false, bool select = false)
    {
        if (HasSelection && !select && !wholeWord) MoveTo(direction < 0 ? SelectionStart : SelectionEnd);
        else MoveTo(Next(direction, wholeWord), select);
    }

    public void MoveTo(int index, bool keepAnchor = false)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        if (!keepAnchor) Anchor = Caret;
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    /// <summary>
    /// Returns the text to enter for one typed character; empty if the check refuses any of its units, so that no half character remains.
    /// </summary>
    string Checked(string typed)
    {
        if (Check == null) return typed;
        var units = typed.ToCharArray();
        for (int i = 0; i < units.Length; i++) units[i] = Check(Text, Caret + i, units[i]);
        return units.Contains('\0') ? "" : new string(units);
    }

    void DeleteSelection()
    {
        int start = SelectionStart;
        Text = Text.Remove(start, SelectionEnd - start);
        Caret = Anchor = start;
    }

    int Next(int direction, bool wholeWord)
    {
        int index = Step(Caret, direction);
        if (!wholeWord) return index;
        while (index > 0 && index < Text.Length && !(char.IsWhiteSpace(Text[index - 1]) && !char.IsWhiteSpace(Text[index])))
            index = Step(index, direction);
        return index;
    }

    /// <summary>Characters that consist of several units are passed in one step.</summary>
    int Step(int index, int direction)
    {
        if (direction > 0) return index + StringInfo.GetNextTextElementLength(Text, index);
        int start = 0;
        for (int next = 0; next < index; next += StringInfo.GetNextTextElementLength(Text, next)) start = next;
        return start;
    }
}
