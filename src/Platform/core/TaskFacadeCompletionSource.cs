namespace core;

/// <summary>A task that any thread can complete. Code that awaits it does not run inside that call.</summary>
public sealed class TaskFacadeCompletionSource() : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
