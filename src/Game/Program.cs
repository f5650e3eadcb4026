Console.WriteLine("Vorsk");
