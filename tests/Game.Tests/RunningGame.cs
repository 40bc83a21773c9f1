using System.Numerics;
using engine.input;
using engine.scene;
using match3.model;
using model.config;
using samples;
using tests.views;

namespace tests;

/// <summary>A game with the minimum of content needed to start. Many can run at the same time, each on its own thread.</summary>
public sealed class RunningGame : SteppedGame
{
    readonly CoreApplication _application;

    /// <summary>The controllers exist after the first step.</summary>
    /// <inheritdoc cref="SteppedGame(string?, string[])"/>
    public RunningGame(string? folder = null, params string[] arguments) : this(folder, isLive: false, arguments) { }

    /// <param name="isLive">
    /// Whether frames run while the game waits for servers and the disk. Otherwise every run is the same, however busy the machine is.
    /// </param>
    /// <inheritdoc cref="RunningGame(string?, string[])"/>
    public RunningGame(string? folder, bool isLive, params string[] arguments) : base(folder, arguments)
    {
        if (!isLive) Engine.Stage();
        Content.AddSilentSounds();
        Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel { Match3Levels = new Match3Levels { Quantity = 1 } });
        Content["", "Levels/1.json"] = LevelText.Compile(File.ReadAllText(AuthoredViews.FindFile("levels/1.level"))).json;
        Content["configs", "state"] = """{ "raw": true }""";
        Content["configs", "stateRaw"] = """{ "money": { "hard": { "type": 1, "Value": 300 } } }""";
        Engine.Application.Version = "1.0.0";
        _application = CoreApplication.Start(Engine, Content);
    }

    internal MemoryContent Content { get; } = new();

    /// <summary>Runs the first frame of the start.</summary>
    public RunningGame Begin()
    {
        foreach (string scene in new[] { "World", "Match3" }) Content["core", scene] = TestScene.Create(scene);
        _application.Play();
        Step();
        return this;
    }

    /// <summary>Runs the start up to the first scene.</summary>
    public RunningGame Start()
    {
        try
        {
            Begin();
            StepUntil(() => HasLogged("started in"));
            return this;
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Taps the centre of an element.</summary>
    public void Tap(string name) => Tap(Find(name)!.Position);

    public void Tap(Vector2 world)
    {
        var place = Engine.Renderer.MainCamera!.WorldToScreen(world);
        foreach (var kind in new[] { InputKind.Move, InputKind.Down, InputKind.Up }) Engine.Input.Report(new InputEvent(kind, place));
        Step(2);
    }

    public void PressEscape()
    {
        foreach (var kind in new[] { InputKind.KeyDown, InputKind.KeyUp })
        {
            Engine.Input.Report(new InputEvent(kind, Key: Key.Escape));
            Step();
        }
    }

    public Node? Find(string name) => Engine.Root.FindActive(name);
}
