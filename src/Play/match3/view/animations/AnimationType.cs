namespace match3.view.animations;

/// <summary>The animations of a piece. Several can run at a time.</summary>
[Flags]
public enum AnimationType
{
    NONE = 0,
    FALL = 1,
    HIGHLIGHT = 2,
    MATCH_HINT = 4,
    IMPULSE = 8,
    HIT_BOUNCE = 16,
    SWAP = 32,
    FAIL_SWAP = 64,
    SHUFFLE = 128,
    UNBLOCK_BOUNCE = 1024,
    DESTROY_SCALE = 2048,
    GENERATOR_SPAWN = 4096,
    ENTRANCE = 8192,
    ALL = FALL | HIGHLIGHT | MATCH_HINT | IMPULSE | HIT_BOUNCE | SWAP | FAIL_SWAP | SHUFFLE | UNBLOCK_BOUNCE | DESTROY_SCALE | GENERATOR_SPAWN
        | ENTRANCE,
}
