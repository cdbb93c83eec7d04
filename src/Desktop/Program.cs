Console.WriteLine("Fernway");
