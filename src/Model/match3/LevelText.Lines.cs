namespace match3.model;

/// <summary>Reads the lines of a level that are not drawings.</summary>
partial class LevelText
{
    /// <summary>The key for the first pieces to enter, drawn above the board. The lowest row enters first.</summary>
    const string Coming = "coming";

    void ReadLine(Line line)
    {
        switch (line.Key)
        {
            case "moves": _level.MovesCount = ReadNumber(line.Values); break;
            case "kind": ReadKind(line.Values); break;
            case "difficulty": _level.difficult = _level.planDifficult = ReadDifficulty(line.Values); break;
            case "colors": ReadColors(line.Values); break;
            case "helps": _level.runtimeColors = [.. line.Values.Replace(" ", "").Select(ReadColor)]; break;
            case "curve": _level.runtimeCurve = ReadNumber(line.Values); break;
            case "plan": _level.runtime.AddRange(line.Values.Split(' ').Select(ReadNumber)); break;
            case "goals": ForEach(line, ReadGoal); break;
            case "drops": ForEach(line, ReadDrop); break;
            case "pinatas": ForEach(line, ReadPinatas); break;
            case "towels": ForEach(line, words => _level.towels.AddRange([ReadCell(words[0]), ReadNumber(words[1])]), 2); break;
            case "mats": ForEach(line, ReadMat, 3); break;
            case "runes": ForEach(line, ReadRune, 2); break;
            case "fences": ForEach(line, ReadFences, 2); break;
            case "popcorn": ForEach(line, ReadPopcornMachine, 5); break;
            case "beds": ForEach(line, areas => _level.zones.Add(ReadAreas(areas))); break;
            case "landing": ForEach(line, ReadLanding); break;
            case "chests": ReadChests(line.Values.Split(',', StringSplitOptions.TrimEntries)); break;
            case "closed": _level.start_booster_indexes.AddRange(ReadAreas(line.Values.Split(' '))); break;
            case Coming: ReadComing(); break;
            case Tutorial: ReadTutorial(); break;
            default:
                if (!_drawings.ContainsKey(line.Key)) throw new FormatException($"'{line.Key}' is not a known key");
                break;
        }
    }

    /// <summary>Reads a list separated by commas.</summary>
    static void ForEach(Line line, Action<string[]> read, int words = 0)
    {
        foreach (var value in line.Values.Split(',', StringSplitOptions.TrimEntries))
        {
            var parts = value.Split(' ');
            if (words > 0 && parts.Length != words) throw new FormatException($"'{line.Key}' needs {words} words, not '{value}'");
            read(parts);
        }
    }

    /// <summary>Reads the kind of levels that end with the last move and pay for everything collected.</summary>
    void ReadKind(string text)
    {
        if (text is not ("bonus" or "daily")) throw new FormatException($"the kind of a level is bonus or daily, not '{text}'");
        _level.isBonus = true;
        _level.isDaily = text == "daily";
    }

    static int ReadDifficulty(string text) => text switch
    {
        "ordinary" => 0,
        "hard" => 1,
        "very hard" => 2,
        _ => throw new FormatException($"a level is ordinary, hard or very hard, not '{text}'"),
    };

    static uint ReadColor(char letter) =>
        CellWords.ReadColor(letter) is var color and not 0 ? color : throw new FormatException($"there is no colour '{letter}'");

    /// <summary>Reads the letters of the colours. Repeated letters make a colour more frequent. "grv at a b" applies only to those columns.</summary>
    void ReadColors(string text)
    {
        var parts = text.Split(" at ");
        var weights = new uint[CellWords.Colors.Length - 1];
        foreach (var letter in parts[0].Replace(" ", "")) weights[ReadColor(letter) - 1]++;
        if (parts.Length == 1) _level.colorsWeights = [.. weights];
        var columns = parts.Length == 1 ? null : ReadColumns(parts[1].Split(' '));
        foreach (var generator in GetGenerators())
            if (columns == null || columns.Contains(generator.index % _level.fieldWidth)) generator.colorsWeights = [.. weights];
    }

    List<int> ReadColumns(IEnumerable<string> names) => [.. names.Select(name => ReadCell(name + 1))];

    /// <summary>Returns the generators of the board. The game needs a record for each.</summary>
    List<GameFieldGeneratorData> GetGenerators()
    {
        if (_level.generatorsData.Count == 0)
            for (int i = 0; i < _level.cells.Count; i++)
                if (GameFieldCellData.GetGenerator(_level.cells[i]))
                    _level.generatorsData.Add(new GameFieldGeneratorData { index = i, chips = [], colorsWeights = [], generatorEntities = [] });
        return _level.generatorsData;
    }

    void ReadGoal(string[] words)
    {
        if (words.Length != 2) throw new FormatException("a goal needs a name and a number, 'all' or 'endless'");
        var goal = new GoalData { count = 1 };
        if (words[0].Length == 1 && CellWords.ReadColor(words[0][0]) is var color and not 0) goal.color = color;
        else if (!Enum.TryParse(words[0], true, out goal.type) || int.TryParse(words[0], out _)) throw new FormatException($"there is no goal '{words[0]}'");
        if (words[1] == "all") _completeGoals.Add(goal);
        else if (words[1] == "endless") goal.count = int.MaxValue;
        else goal.count = ReadNumber(words[1]);
        _level.goals.Add(goal);
    }

    /// <summary>Reads an additional piece from generators: "donut3 every 8 most 2 at c e", or "ruby weight 1" for a random one.</summary>
    void ReadDrop(string[] words)
    {
        var item = new GameFieldGeneratorItemData { chip = CellWords.ReadChip(Resolve(words[0])) };
        var columns = new List<int>();
        for (int i = 1; i < words.Length; i++)
            switch (words[i])
            {
                case "every" when i + 1 < words.Length: item.step = ReadNumber(words[++i]); break;
                case "weight" when i + 1 < words.Length: item.weight = ReadNumber(words[++i]); break;
                case "most" when i + 1 < words.Length: item.max = ReadNumber(words[++i]); break;
                case "at": columns = ReadColumns(words[(i + 1)..]); i = words.Length; break;
                default: throw new FormatException($"'{words[i]}' is not understood; every, weight, most and at may follow a piece");
            }
        if (item.step + item.weight == 0) throw new FormatException($"{words[0]} needs a frequency, such as 'every 8' or 'weight 1'");
        foreach (var generator in GetGenerators())
            if (columns.Count == 0 || columns.Contains(generator.index % _level.fieldWidth)) generator.generatorEntities.Add(item);
    }

    void ReadComing()
    {
        foreach (var (line, words) in Enumerable.Reverse(_drawings[Coming]))
            foreach (var generator in GetGenerators())
                if (words[generator.index % _level.fieldWidth] is var word and not ".")
                    Try(line, () => generator.chips.Add(CellWords.ReadChip(Resolve(word))));
    }

    /// <summary>Reads the possible contents of a kind of pinata. Repeated specials are more frequent.</summary>
    void ReadPinatas(string[] words)
    {
        const string contents = "*-|@^";
        var set = new uint[1 + contents.Length];
        set[0] = (uint)_level.pinataSets.Count;
        foreach (var special in string.Concat(words))
            if (contents.IndexOf(special) is >= 0 and var place) set[1 + place]++;
            else throw new FormatException($"a pinata can contain {contents}, not '{special}'");
        _level.pinataSets.Add([.. set]);
    }

    /// <summary>Reads corners, colour and number of pieces: "a8-c9 r 12".</summary>
    void ReadMat(string[] words)
    {
        var area = ReadArea(words[0]);
        if (area.Count == 0) throw new FormatException($"'{words[0]}' must name the top-left corner first");
        _level.mats.AddRange([area[0], area[^1], (int)CellWords.ReadColor(words[1][0]), ReadNumber(words[2])]);
    }

    void ReadRune(string[] words)
    {
        if (!Enum.TryParse<GameFieldRuneData.RUNE_TYPE>("rune_" + words[1], out var type)) throw new FormatException($"there is no rune of {words[1]}");
        while (_level.runes.Count < _level.cells.Count) _level.runes.Add(0);
        _level.runes[ReadCell(words[0])] = (uint)type;
    }

    /// <summary>Reads a side of all cells in an area: "below b4-h4" or "right d2-d6".</summary>
    void ReadFences(string[] words)
    {
        var step = words[0] switch
        {
            "below" => _level.fieldWidth,
            "right" => 1,
            _ => throw new FormatException($"a fence is below or right of its cells, not '{words[0]}'"),
        };
        foreach (var cell in ReadArea(words[1])) _level.fences.AddRange([cell, cell + step]);
    }

    /// <summary>Reads "c4 bags 6 bombs 3". The machines work in the order of their lines.</summary>
    void ReadPopcornMachine(string[] words)
    {
        if (words is not [_, "bags", _, "bombs", _]) throw new FormatException("a popcorn machine is written as 'c4 bags 6 bombs 3'");
        _level.popcornMachines[ReadCell(words[0])] = [(uint)_level.popcornMachines.Count, (uint)ReadNumber(words[2]), (uint)ReadNumber(words[4])];
    }

    /// <summary>Reads the preferred cells for pieces that are thrown onto the board: "pendants b7-d8" or "flowers c3".</summary>
    void ReadLanding(string[] words)
    {
        var cells = words[0] switch
        {
            "pendants" => _level.boxPendantZones,
            "flowers" => _level.flowerpotZones,
            _ => throw new FormatException($"a landing place is for pendants or flowers, not '{words[0]}'"),
        };
        cells.AddRange(ReadAreas(words[1..]));
    }

    /// <summary>Reads groups of chests in the order in which keys open them. Chests without a group come last.</summary>
    void ReadChests(string[] groups)
    {
        for (int i = 0; i < groups.Length; i++)
            foreach (var chest in ReadAreas(groups[i].Split(' '))) _level.chestPriorities.AddRange([chest, i - groups.Length]);
    }
}
