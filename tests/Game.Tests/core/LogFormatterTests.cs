/*
 * Runs LogFormatter over a small log and compares the file it writes. The constructor creates the
 * log in a temporary folder of its own, and Process receives options followed by the input and
 * output paths. The absence of the output file is a result too: nothing matched or the arguments
 * were invalid.
 */
using core;

namespace tests.core;

/// <summary>Filtering a log.</summary>
public sealed class LogFormatterTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;

    /// <summary>
    /// Lines starting with $ set the template for those after them, so the first line cannot be
    /// interpreted and is skipped. The indented line fits no template and continues the message
    /// above it.
    /// </summary>
    public LogFormatterTests() => File.WriteAllText(Log, """
        date: 12/20/2026 6:32:28 r: 1 t: 1 level: INFO l:  message: before any template
        $date: %d r: %r t: %t level: %p l: %l message: %m
        date: 12/20/2026 6:32:29 r: 1234.5 t: 1 level: INFO l: user_logger message: user controller loaded
        date: 12/20/2026 6:32:30 r: 1300 t: 2 level: ERROR l:  message: it has failed: at once
           at somewhere
        $[%p] %m
        [INFO] shorter
        """);

    string Log => Path.Combine(_folder, "log.txt");
    string Result => Path.Combine(_folder, "result.txt");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData(
        "-nt -l user_logger", "Date: 12/20/2026 6:32:29 PlayTime: 1234.5 Thread: 1 LogLevel: INFO Logger: user_logger Message: user controller loaded ")]
    [InlineData("-p INFO -m loaded", "LogLevel: INFO Message: user controller loaded ")]
    [InlineData("-d 12/20/2026_06:32:30 -m", "Date: 12/20/2026 6:32:30 Message: it has failed: at once\n   at somewhere ")]
    [InlineData("-p INFO -m", "LogLevel: INFO Message: user controller loaded \nLogLevel: INFO Message: shorter ")]
    [InlineData("-p FATAL", null)]
    public void Options_select_fields_and_lines(string options, string? expected)
    {
        // An underscore stands for a space only in words with a slash, since the options are split
        // at spaces: the date becomes one argument with a time, while user_logger stays as it is.
        LogFormatter.Process([.. options.Split(' ').Select(static word => word.Replace('_', word.Contains('/') ? ' ' : '_')), Log, Result]);
        // Null stands for no output file, which is expected when no line matches.
        Assert.Equal(expected, File.Exists(Result) ? File.ReadAllText(Result).ReplaceLineEndings("\n").TrimEnd('\n') : null);
    }

    [Fact]
    public void Invalid_arguments_are_reported_and_nothing_is_written()
    {
        // Too few arguments and an unknown option are format errors; a missing input file is
        // reported as such.
        Assert.Throws<FormatException>(() => LogFormatter.Process([Log]));
        Assert.Throws<FormatException>(() => LogFormatter.Process(["-x", Log, Result]));
        Assert.Throws<FileNotFoundException>(() => LogFormatter.Process(["-nt", "nowhere", Result]));
        Assert.False(File.Exists(Result));
    }
}
