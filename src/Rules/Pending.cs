// Stand-ins for types that are being written. Whoever brings the real one removes it here.
using match3.model;

namespace match3.rules.autoplay;

public sealed class AutoplayRecord
{
    public LevelData.END_RESON Status { get; set; }
    public int MovesSpent { get; set; }
    public void Rec(string name, params object[] args) => throw new NotImplementedException();
    public void RecordStartChips(IReadOnlyList<GameFieldChipData?> chips) => throw new NotImplementedException();
}
