/*
 * Takes a snapshot of the computer for a single "capabilities" event. The field initializers do
 * all the work when the event is created: they read the runtime, Computer, the engine and the
 * optional graphics device, and nothing refreshes them later. Engine.Current must therefore exist
 * before an event is constructed. Numbers without an initializer are reported as 0, which covers
 * both unknown values and capabilities that are not claimed.
 */
using System.Runtime.InteropServices;
using core;
using engine;
using engine.draw;

namespace analytics;

/// <summary>
/// The device's capabilities. The server expects every field. Those that are unknown on a desktop, or private such as the computer's name, stay
/// empty.
/// </summary>
/// <param name="graphics">Null without a window.</param>
public sealed class StatisticEventCapabilities(GraphicsDevice? graphics) : BaseStatisticEvent("capabilities")
{
    /// <summary>
    /// The architecture of the system, while processor_type has that of the process. An x64 build
    /// that runs emulated on an Arm64 system reports Arm64 here and X64 there.
    /// </summary>
    public string device_model = RuntimeInformation.OSArchitecture.ToString();
    public string device_type = "Desktop";
    public string operating_system = RuntimeInformation.OSDescription;

    /// <summary>Megabytes.</summary>
    public int system_memory_size = Computer.Memory;

    public float battery_level;
    public string battery_status = "Unknown";
    /// <summary>
    /// The casts drop fractions, so a width of 1919.6 is reported as 1919.
    /// </summary>
    public int resolution_width = (int)Engine.Current.ScreenSize.X, resolution_height = (int)Engine.Current.ScreenSize.Y;
    public string copy_texture_support = "None", device_name = "", device_unique_identifier = "";
    public long graphics_device_id;
    public string graphics_device_name = graphics?.Name ?? "", graphics_device_type = "OpenGL", graphics_device_vendor = graphics?.Vendor ?? "";
    /// <summary>
    /// The initializer belongs to graphics_memory_size alone; the vendor id stays 0.
    /// </summary>
    public long graphics_device_vendor_id, graphics_memory_size = Computer.GraphicsMemory;
    public int graphics_multi_threaded, graphics_shader_level, graphics_uv_starts_at_top;
    public int has_dynamic_uniform_array_indexing_in_fragment_shaders, has_hidden_surface_removal_on_gpu, has_mip_max_level;
    public long max_cubemap_size, max_texture_size;
    public int min_constant_buffer_offset_alignment;
    public string npot_support = "Full";
    /// <summary>
    /// Exactly one name is chosen, and a system that matches none of the three checks is reported
    /// as "Other".
    /// </summary>
    public string operating_system_family = OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "MacOSX"
        : OperatingSystem.IsLinux() ? "Linux"
        : "Other";
    public int processor_count = Computer.ProcessorCount;

    /// <summary>Megahertz.</summary>
    public int processor_frequency = Computer.ProcessorFrequency;

    public string processor_type = RuntimeInformation.ProcessArchitecture.ToString();
    public int supported_render_target_count = 1;
    public int supports_2d_array_textures, supports_32bits_index_buffer, supports_3d_render_textures, supports_3d_textures, supports_async_compute;
    public int supports_async_gpu_readback, supports_audio = 1, supports_compute_shaders, supports_cubemap_array_textures, supports_graphics_fence;
    public int supports_hardware_quad_topology, supports_instancing, supports_location_service, supports_mip_streaming, supports_motion_vectors;
    public int supports_multisample_auto_resolve, supports_multisampled_textures, supports_raw_shadow_depth_sampling, supports_separated_render_targets_blend;
    public int supports_set_constant_buffer, supports_shadows, supports_sparse_textures, supports_texture_wrap_mirror_once;
    public int uses_reversed_z_buffer;

    /// <summary>Free megabytes.</summary>
    public int available_memory = Computer.Memory - (int)(GC.GetGCMemoryInfo().MemoryLoadBytes >> 20);

    /// <summary>
    /// Like the name and the vendor, this becomes an empty text instead of null when there is no
    /// graphics device.
    /// </summary>
    public string graphics_device_version = graphics?.Version ?? "";
}
