/*
 * Declares two components of one name, which makes class='Twin' ambiguous for the template tests.
 */
using engine.scene;

namespace tests.templates.a
{
    sealed class Twin : Component;
}

namespace tests.templates.b
{
    sealed class Twin : Component;
}
