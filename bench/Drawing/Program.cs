using Fernway.Bench.Drawing;
using Fernway.Desktop;
using Fernway.Desktop.Drawing;
using Raylib_cs;

if (args is ["leaks"])
{
    Leaks.Run();
    return;
}

// Draws the same crowded picture with the engine and with a plain loop, in turn, so that whatever else the computer does
// slows both. Budget: the engine needs at most 1.3 times as long, and allocates nothing.
const int WarmUpFrames = 200, Frames = 300;

using var engine = new Engine(seed: 1);
using var window = new Window();
CrowdedScene.Build();
engine.Step(0.016);
var plain = new PlainLoop(engine.Picture);
var drawer = new PictureDrawer();
var target = Raylib.LoadRenderTexture(Screen.Width, Screen.Height);

var withEngine = new Timing(() =>
{
    engine.Step(0.016);
    drawer.Draw(engine.Picture, 0);
});
var withPlainLoop = new Timing(() =>
{
    Raylib.ClearBackground(Raylib_cs.Color.Black);
    plain.Draw();
    Rlgl.DrawRenderBatchActive();
});

for (var i = 0; i < WarmUpFrames + Frames; i++)
{
    var counts = i >= WarmUpFrames;
    withEngine.Run(target, counts);
    withPlainLoop.Run(target, counts);
}

Console.WriteLine($"""
    {engine.Picture.Vertices.Length / 4} quads in {engine.Picture.Passes.Sum(p => p.Batches.Count)} batches
                       engine   plain loop   ratio
    until handed over  {withEngine.HandedOver,5:0.00} ms   {withPlainLoop.HandedOver,5:0.00} ms   {withEngine.HandedOver / withPlainLoop.HandedOver:0.00}
    until drawn        {withEngine.Drawn,5:0.00} ms   {withPlainLoop.Drawn,5:0.00} ms   {withEngine.Drawn / withPlainLoop.Drawn:0.00}
    allocated a frame  {withEngine.Allocated / Frames} bytes
    """);
